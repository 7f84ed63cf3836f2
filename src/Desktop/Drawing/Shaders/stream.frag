// Sauce that is falling: a round string.
in vec3 place_;
flat in vec4 start_;
flat in vec4 tail_;
flat in vec4 tint_;

out vec4 result;

void main()
{
    vec3 view = normalize(eye - place_);
    vec3 tail = tail_.xyz;
    vec3 away = place_ - start_.xyz;
    float along = dot(away, tail) / max(dot(tail, tail), 1e-9);
    // Lit as if it went on, or its joints would show.
    vec3 across = (away - tail * along) / start_.w;
    vec3 front = normalize(view - tail * dot(view, tail) / max(dot(tail, tail), 1e-9));
    across -= front * dot(across, front);
    vec3 normal = normalize(across + view * sqrt(max(1.0 - dot(across, across), 0.02)));
    away = (away - tail * clamp(along, 0.0, 1.0)) / start_.w;
    float far = length(away - view * dot(away, view));
    float inside = clamp((1.0 - far) / max(fwidth(far), 1e-4) + 0.5, 0.0, 1.0);
    float edge, shine;
    vec3 light = daylight(linear(tint_.rgb), normal, view, 0.8, 1.0, 1.0, 1.0, edge, shine);
    result = vec4(tone(light), 1.0) * inside;
}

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
    away = (away - tail * clamp(dot(away, tail) / max(dot(tail, tail), 1e-9), 0.0, 1.0)) / start_.w;
    away -= view * dot(away, view);
    float far = dot(away, away);
    float inside = clamp((1.0 - sqrt(far)) / max(fwidth(sqrt(far)), 1e-4) + 0.5, 0.0, 1.0);
    vec3 normal = normalize(away + view * sqrt(max(1.0 - far, 0.02)));
    float edge, shine;
    vec3 light = daylight(linear(tint_.rgb), normal, view, 0.8, 1.0, 1.0, 1.0, edge, shine);
    result = vec4(tone(light), 1.0) * inside;
}

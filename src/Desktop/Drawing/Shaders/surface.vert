layout(location = 3) in vec4 vertexColor; // sRGB, and the baked light
layout(location = 4) in vec4 vertexPaint;

uniform mat4 sight;
uniform mat4 sunSight;
uniform float shadowLift;
uniform vec4 color;

out vec3 place_;
out vec3 local_;
out vec3 normal_;
out vec3 albedo_;
out vec4 paint_;
out vec3 shadow_;
out vec2 uv_;
out float open_;
out float gloss_;

void main()
{
    vec3 position, normal;
    place(position, normal);
    place_ = position;
    normal_ = normalize(normal);
    albedo_ = pow(vertexColor.rgb * color.rgb, vec3(2.2));
    open_ = max(vertexColor.a, 0.3); // seams stay soft instead of drawing black lines
    gloss_ = vertexNormal.w;
    uv_ = vertexUv;
    paint_ = vertexPaint;
    local_ = vertexPosition * length(vec3(pose[0].x, pose[1].x, pose[2].x));
    vec4 seen = sunSight * vec4(position + normal_ * shadowLift, 1.0);
    shadow_ = seen.xyz * 0.5 + 0.5;
    gl_Position = sight * vec4(position, 1.0);
}

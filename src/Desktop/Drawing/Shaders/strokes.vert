layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec4 vertexStart; // and the radius
layout(location = 2) in vec4 vertexTail; // and the depth
layout(location = 3) in vec4 vertexNormal; // and whether there are herbs in it
layout(location = 4) in vec4 vertexColor;

uniform mat4 sight;

out vec3 place_;
flat out vec4 start_;
flat out vec4 tail_;
flat out vec4 front_;
flat out vec3 above_; // away from the ground, and square to the tail
flat out vec3 side_; // some way along the ground, another one for each drop
flat out vec4 tint_;

void main()
{
    place_ = vertexPosition;
    start_ = vertexStart;
    tail_ = vertexTail;
    front_ = vertexNormal;
    vec3 tail = vertexTail.xyz;
    above_ = normalize(vertexNormal.xyz - tail * dot(vertexNormal.xyz, tail) / max(dot(tail, tail), 1e-9));
    float turn = vertexStart.w * 60000.0;
    vec3 level = normalize(cross(above_, vec3(0.3, 0.1, 1.0)));
    side_ = level * cos(turn) + cross(above_, level) * sin(turn);
    tint_ = vertexColor;
    gl_Position = sight * vec4(vertexPosition, 1.0);
}

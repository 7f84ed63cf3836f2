layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec4 vertexStart; // and the radius
layout(location = 2) in vec4 vertexTail; // and the depth
layout(location = 3) in vec3 vertexNormal;
layout(location = 4) in vec4 vertexColor;

uniform mat4 sight;

out vec3 place_;
flat out vec4 start_;
flat out vec4 tail_;
flat out vec3 front_;
flat out vec4 tint_;

void main()
{
    place_ = vertexPosition;
    start_ = vertexStart;
    tail_ = vertexTail;
    front_ = vertexNormal;
    tint_ = vertexColor;
    gl_Position = sight * vec4(vertexPosition, 1.0);
}

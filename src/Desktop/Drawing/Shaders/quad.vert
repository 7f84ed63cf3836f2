layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexUv;
layout(location = 2) in vec4 vertexColor; // multiplied by opacity

uniform mat4 sight;

out vec2 uv_;
out vec4 color_;

void main()
{
    uv_ = vertexUv;
    color_ = vertexColor;
    gl_Position = sight * vec4(vertexPosition, 1.0);
}

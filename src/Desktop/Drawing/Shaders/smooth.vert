out vec2 uv_;

// One triangle over the whole picture.
void main()
{
    uv_ = vec2((gl_VertexID & 1) * 2, (gl_VertexID >> 1) * 2);
    gl_Position = vec4(uv_ * 2.0 - 1.0, 0.0, 1.0);
}

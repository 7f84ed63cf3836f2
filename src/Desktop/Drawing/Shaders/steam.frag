// Steam and smoke are flat pictures. They fade before solid things, which would cut them off in straight lines.
in vec2 uv_;
in vec4 color_;

out vec4 result;

uniform sampler2D picture;
#ifdef MULTISAMPLED
uniform sampler2DMS depths;
#else
uniform sampler2D depths;
#endif
uniform vec2 lens;

const float SOFTNESS = 0.025; // metres

void main()
{
    float solid = lens.x / (texelFetch(depths, ivec2(gl_FragCoord.xy), 0).r * 2.0 - 1.0 + lens.y);
    float free = solid - 1.0 / gl_FragCoord.w;
    result = texture(picture, uv_) * color_ * smoothstep(0.0, SOFTNESS, free);
}

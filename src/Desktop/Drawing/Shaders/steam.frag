// Puffs of steam and smoke. They are flat, and fade before solid things, which would cut them off in straight lines.
in vec2 uv_;
in vec4 color_;

out vec4 result;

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
    // The same soft dot as the picture of other particles, which a processor would take longer to look up.
    float away = 2.0 * distance(uv_, vec2(0.5));
    float thickness = max(min(1.0 - 0.82 * away, 1.18 - 1.18 * away), 0.0);
    result = color_ * thickness * smoothstep(0.0, SOFTNESS, free);
}

in vec2 uv_;
in vec4 color_;

out vec4 result;

uniform sampler2D picture;
uniform float greyness;

void main()
{
    result = texture(picture, uv_) * color_;
    float grey = dot(result.rgb, vec3(0.3, 0.59, 0.11)) * 0.8 + result.a * 0.12;
    result.rgb = mix(result.rgb, vec3(grey), greyness);
}

// Shows the sauce that strokes.frag has laid: with a round edge, and in the same light as everything else.
out vec4 result;

uniform sampler2D colors;
uniform sampler2D shapes;
uniform mat4 sunSight;
uniform float shadowLift;
uniform vec2 corner; // of the camera's part of the picture
uniform float pixel; // its width, one metre ahead
uniform vec3 ray; // through that corner
uniform vec3 right;
uniform vec3 up;
uniform vec3 forward;
uniform float zero;

const float HEIGHT = 0.0045;

float thick(ivec2 at) { return thicknessOf(texelFetch(shapes, at, 0).a); }

void main()
{
    ivec2 at = ivec2(gl_FragCoord.xy);
    vec4 shape = texelFetch(shapes, at, 0);
    if (shape.a < 0.008)
        discard;
    shape.xyz /= shape.a;
    vec2 seen = (gl_FragCoord.xy - corner) * pixel;
    float distance = shape.z + zero;
    vec3 place = eye + (ray + right * seen.x + up * seen.y) * distance;
    vec3 view = normalize(eye - place);

    vec3 normal = right * shape.x + up * shape.y - forward * sqrt(max(1.0 - dot(shape.xy, shape.xy), 0.01));
    float here = thick(at);
    vec2 slope = 0.5 * vec2(
        thick(at + ivec2(1, 0)) - thick(at - ivec2(1, 0)),
        thick(at + ivec2(0, 1)) - thick(at - ivec2(0, 1)));
    float steep = max(length(slope), 0.001);
    float inside = clamp(here / steep + 0.5, 0.0, 1.0);

    // The edge is a quarter of a circle.
    float low = 1.0 - clamp(here, 0.03, 1.0);
    slope *= HEIGHT * low / sqrt(1.0 - low * low);
    float wide = pixel * distance;
    float facing = max(dot(normal, view), 0.35);
    vec3 x = wide * (right - view * dot(normal, right) / facing);
    vec3 y = wide * (up - view * dot(normal, up) / facing);
    normal = normalize(cross(x, y) + slope.x * cross(normal, y) + slope.y * cross(x, normal));

    vec4 color = texelFetch(colors, at, 0);
    vec3 albedo = linear(color.rgb / max(color.a, 0.01));
    // Deeper in colour where it is thin, as if light came through.
    albedo *= mix(0.62 + 0.3 * albedo, vec3(1.0), smoothstep(-0.1, 0.55, here));

    // It lies higher than the ground, which must not shade it.
    vec4 shaded = sunSight * vec4(place + normal * (shadowLift + HEIGHT), 1.0);
    float sun = sunlight(shaded.xyz * 0.5 + 0.5, normal);
    float edge, shine;
    vec3 light = daylight(albedo, normal, view, 0.8, 1.0, 1.0, sun, edge, shine);
    // Two soft windows, one at the sun.
    float high = dot(normal, normalize(view + sunWay));
    float side = dot(normal, normalize(view + vec3(-0.75, 0.9, 0.1)));
    light += sunColor * sun * (0.15 * smoothstep(0.78, 0.97, high) + 0.4 * smoothstep(0.95, 0.995, high));
    light += 0.16 * smoothstep(0.965, 0.995, side) * skyColor;

    // Beside it, a little shadow on what it lies on.
    vec2 away = vec2(dot(sunWay, right), dot(sunWay, up)) * 0.002 / wide;
    float there = thick(at + ivec2(away));
    float shade = 0.3 * smoothstep(-0.004, 0.001, there / steep * wide) * smoothstep(-0.8, 0.1, there);
    result = vec4(tone(light) * inside, mix(shade, 1.0, inside));
}

// Daylight with shadows, for everything that takes it.
uniform vec3 eye;
uniform vec3 sunWay;
uniform vec3 sunColor;
uniform vec3 skyColor;
uniform vec3 groundColor;
uniform sampler2DShadow shadows;
uniform float shadowStep; // from sample to sample; 0 without shadows
uniform vec3 shadowRight; // the map's axes in the world, as long as its width is in its depth
uniform vec3 shadowUp;

vec3 linear(vec3 srgb) { return pow(max(srgb, 0.0), vec3(2.2)); }

float bright(vec3 c) { return dot(c, vec3(0.3, 0.59, 0.11)); }

// The samples follow the surface's slope, so that it doesn't shade itself however far apart they lie.
float shadowAt(vec3 place, vec2 at, vec2 slope)
{
    vec2 away = at * shadowStep;
    return texture(shadows, place + vec3(away, dot(away, slope)));
}

// Each stands for four, a quarter turn apart, and together they fill a square round the middle. A processor feels each
// of them.
#ifdef SOFTWARE
const vec2 SAMPLES[] = vec2[](vec2(2.0, 0.667), vec2(0.667, 2.0), vec2(0.667), vec2(2.0));
#else
const vec2 SAMPLES[] = vec2[](vec2(2.0, 1.0), vec2(1.0, 2.0), vec2(1.0, 0.0), vec2(2.0, 0.0), vec2(1.0), vec2(2.0));
#endif

// Soft comparisons, weighted towards the middle. Most places are all light or all shade: there the first five have said
// it already, which lie so close together that no thin handle falls between them. The place is the map's.
float sunlight(vec3 place, vec3 normal)
{
    if (shadowStep == 0.0)
        return 1.0;
    vec2 slope = vec2(dot(normal, shadowRight), dot(normal, shadowUp)) / max(dot(normal, sunWay), 0.2);
    float sum = shadowAt(place, vec2(0.0), slope), weights = 1.0;
    int i = 0;
    do
    {
        vec2 at = SAMPLES[i], across = vec2(-at.y, at.x);
        float weight = exp2(-0.317 * dot(at, at));
        sum += weight * (shadowAt(place, at, slope) + shadowAt(place, -at, slope)
            + shadowAt(place, across, slope) + shadowAt(place, -across, slope));
        weights += 4.0 * weight;
    } while (++i < SAMPLES.length() && sum > 0.001 && sum < weights - 0.001);
    return sum / weights;
}

uniform int looseCount;
uniform vec4 loose[30]; // three rows for each thing: from the world to where it is a ball of radius 1

// How open the place is among the things that lie about.
float among(vec3 place, vec3 normal)
{
    float free = 1.0;
    for (int i = 0; i < looseCount * 3; i += 3)
    {
        vec4 at = vec4(place, 1.0);
        vec3 away = vec3(dot(loose[i], at), dot(loose[i + 1], at), dot(loose[i + 2], at));
        // The plane through the place, as the ball sees it.
        vec3 up = vec3(
            dot(loose[i].xyz, normal) / dot(loose[i].xyz, loose[i].xyz),
            dot(loose[i + 1].xyz, normal) / dot(loose[i + 1].xyz, loose[i + 1].xyz),
            dot(loose[i + 2].xyz, normal) / dot(loose[i + 2].xyz, loose[i + 2].xyz)
        );
        float square = max(dot(away, away), 0.8);
        float covers = max(-dot(away, up) * inversesqrt(dot(up, up)), 0.0) * inversesqrt(square) / square;
        free *= 1.0 - 0.8 * min(covers, 1.0);
    }
    return free;
}

// What a surface sends to the viewer, besides what its kind adds.
vec3 daylight(vec3 albedo, vec3 normal, vec3 view, float gloss, float open, float free, float sun, out float edge, out float shine)
{
    // Daylight bends a quarter round the edge, and never falls off as steeply as on bare stone.
    float wrap = clamp((dot(normal, sunWay) + 0.25) / 1.25, 0.0, 1.0);
    float direct = wrap * (wrap * (3.0 - 2.0 * wrap) * 0.35 + 0.65) * sun * mix(0.45, 1.0, free);

    // Corners stay warm instead of turning grey.
    open *= free;
    float shut = 1.0 - open;
    vec3 around = open * (vec3(1.0) - vec3(-0.10, 0.14, 0.26) * shut);
    around *= mix(groundColor, skyColor, normal.y * 0.5 + 0.5);

    vec3 light = albedo * (sunColor * direct * mix(1.0, open, 0.4) + around);
    // Clay lets a little light through where the sun doesn't reach.
    light += albedo * albedo * vec3(0.16, 0.10, 0.07) * (1.0 - direct) * open;
    edge = clamp(1.0 - dot(normal, view), 0.0, 1.0);
    light += (albedo * 0.55 + 0.12) * edge * edge * edge * 0.42 * (normal.y * 0.35 + 0.65) * open;
    float glance = max(dot(normal, normalize(view + sunWay)), 0.0);
    shine = pow(glance, mix(10.0, 70.0, gloss)) * max(gloss - 0.05, 0.0) * sun * open;
    return light + sunColor * shine * 0.36;
}

// Straight up to a little over half, then bending towards white, so that nothing bright turns flat.
vec3 tone(vec3 light)
{
    vec3 soft = 1.0 - 0.45 * exp2((0.55 - light) * 3.206);
    return pow(clamp(mix(light, soft, step(0.55, light)), 0.0, 1.0), vec3(1.0 / 2.2));
}


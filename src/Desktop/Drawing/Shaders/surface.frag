in vec3 place_;
in vec3 local_;
in vec3 normal_;
in vec3 albedo_;
in vec4 paint_;
in vec3 shadow_;
in vec2 uv_;
in float open_;
in float gloss_;

out vec4 result;

uniform sampler2D picture;
uniform sampler2DShadow shadows;
uniform vec4 color;
uniform int kind; // as in the engine's list of shaders
uniform bool hasPicture;
uniform vec4 overlay;
uniform vec4 state; // curing, smoothness, own light, seconds
uniform vec4 swirls[3];
uniform vec4 clips[3]; // one plane, two balls; the plane's depth
uniform vec4 clipPlace;

uniform vec3 eye;
uniform vec3 sunWay;
uniform vec3 sunColor;
uniform vec3 skyColor;
uniform vec3 groundColor;
uniform float shadowStep; // from sample to sample; 0 without shadows

const int Desaturated = 1, Food = 2, Stained = 3, Sauce = 4, Dough = 5, Liquid = 6, Flat = 7;

vec3 linear(vec3 srgb) { return pow(max(srgb, 0.0), vec3(2.2)); }

float bright(vec3 c) { return dot(c, vec3(0.3, 0.59, 0.11)); }

// Five by five soft comparisons, weighted towards the middle.
float sunlight()
{
    if (shadowStep == 0.0 || any(lessThan(shadow_, vec3(0.0))) || any(greaterThan(shadow_, vec3(1.0))))
        return 1.0;
    float sum = 0.0, weights = 0.0;
    for (int y = -2; y <= 2; y++)
        for (int x = -2; x <= 2; x++)
        {
            float weight = exp(-0.22 * float(x * x + y * y));
            weights += weight;
            sum += weight * texture(shadows, shadow_ + vec3(vec2(x, y) * shadowStep, 0.0));
        }
    // Fades out at the border of the map.
    vec2 border = smoothstep(0.0, 0.06, min(shadow_.xy, 1.0 - shadow_.xy));
    return mix(1.0, sum / weights, border.x * border.y);
}

// What heat does: golden where fried, brown with bars where grilled, black where burnt.
vec3 cook(vec3 raw, inout float gloss)
{
    vec3 heat = clamp(paint_.rgb, 0.0, 1.0);
    float curing = state.x;
    float light = 0.35 + 0.65 * bright(raw) / (bright(raw) + 0.25);
    vec3 done = mix(raw, raw * vec3(0.97, 0.86, 0.72), curing * 0.8);
    done = mix(done, vec3(0.62, 0.27, 0.055) * light, heat.g * 0.75);
    float bar = smoothstep(0.25, 0.75, sin(local_.x * 420.0) * 0.5 + 0.5);
    done = mix(done, mix(vec3(0.42, 0.17, 0.05), vec3(0.10, 0.035, 0.015), bar) * light, heat.r * 0.8);
    done = mix(done, vec3(0.028, 0.018, 0.016), heat.b * 0.88);
    gloss = mix(gloss, 0.12, heat.b);
    return mix(done, done * linear(overlay.rgb), overlay.a);
}

vec3 liquid(vec3 main, out float gloss)
{
    gloss = 0.6;
    vec3 at = place_ * 38.0 + vec3(0.0, state.w * 0.35, 0.0);
    for (int i = 0; i < 3; i++)
    {
        float wave = sin(at.x + 1.7 * sin(at.z + float(i) * 2.1 + state.w * 0.4))
            * sin(at.z * 1.3 + 1.3 * sin(at.x * 0.8 - float(i) * 1.3) + at.y);
        main = mix(main, linear(swirls[i].rgb), swirls[i].a * smoothstep(0.25, 0.7, wave));
    }
    return main;
}

vec3 surface(out float gloss, out float alpha)
{
    vec3 albedo = albedo_;
    gloss = gloss_;
    alpha = color.a;
    if (hasPicture)
    {
        vec4 texel = texture(picture, uv_);
        albedo *= linear(texel.rgb / max(texel.a, 0.004));
        alpha *= texel.a;
    }
    if (kind == Food)
        albedo = cook(albedo, gloss);
    else if (kind == Stained)
        albedo = mix(linear(paint_.rgb), albedo, clamp(paint_.a, 0.0, 1.0));
    else if (kind == Sauce)
    {
        albedo = linear(paint_.rgb / max(paint_.a, 0.01));
        gloss = 0.6;
        alpha = smoothstep(0.1, 0.5, paint_.a);
    }
    else if (kind == Dough)
    {
        float baked = paint_.r * (1.0 - paint_.g);
        albedo = mix(albedo, albedo * vec3(0.80, 0.47, 0.20) * (0.75 + 0.25 * open_), baked);
    }
    else if (kind == Liquid)
        albedo = liquid(albedo, gloss);
    else if (kind == Desaturated)
        albedo = mix(vec3(bright(albedo)), vec3(0.42), 0.35);
    gloss = max(gloss, state.y);
    return albedo;
}

#ifdef CUT
void cut()
{
    if (clips[0].w > 0.0)
    {
        float above = dot(place_ - clipPlace.xyz, clips[0].xyz);
        if (above > 0.0 || above < -clipPlace.w)
            discard;
    }
    for (int i = 1; i < 3; i++)
        if (clips[i].w > 0.0 && distance(place_, clips[i].xyz) > clips[i].w)
            discard;
}
#endif

// Straight up to a little over half, then bending towards white, so that nothing bright turns flat.
vec3 tone(vec3 light)
{
    vec3 soft = 0.55 + 0.45 * (1.0 - exp(-(light - 0.55) / 0.45));
    return pow(clamp(mix(light, soft, step(0.55, light)), 0.0, 1.0), vec3(1.0 / 2.2));
}

void main()
{
#ifdef CUT
    cut();
#endif
    float gloss, alpha;
    vec3 albedo = surface(gloss, alpha);
#ifdef CUT
    if (alpha < 0.02)
        discard;
#endif
    if (kind == Flat)
    {
        result = vec4(pow(albedo, vec3(1.0 / 2.2)) * alpha, alpha);
        return;
    }

    vec3 normal = normalize(gl_FrontFacing ? normal_ : -normal_);
    vec3 view = normalize(eye - place_);
    float facing = dot(normal, sunWay);
    float sun = facing > -0.25 ? sunlight() : 1.0;

    // Daylight bends a quarter round the edge, and never falls off as steeply as on bare stone.
    float wrap = clamp((facing + 0.25) / 1.25, 0.0, 1.0);
    float direct = wrap * (wrap * (3.0 - 2.0 * wrap) * 0.35 + 0.65);
    direct *= sun;

    // Corners stay warm instead of turning grey.
    float shut = 1.0 - open_;
    vec3 around = open_ * vec3(1.0, 1.0 - 0.16 * shut, 1.0 - 0.26 * shut) + vec3(0.10, 0.02, 0.0) * open_ * shut;
    around *= mix(groundColor, skyColor, normal.y * 0.5 + 0.5);

    vec3 light = albedo * (sunColor * direct * mix(1.0, open_, 0.4) + around);
    // Clay lets a little light through where the sun doesn't reach.
    light += albedo * albedo * vec3(0.16, 0.10, 0.07) * (1.0 - direct) * open_;
    float edge = clamp(1.0 - dot(normal, view), 0.0, 1.0);
    light += (albedo * 0.55 + 0.12) * edge * edge * edge * 0.42 * (normal.y * 0.35 + 0.65) * open_;
    if (gloss > 0.1)
    {
        float glance = max(dot(normal, normalize(view + sunWay)), 0.0);
        light += sunColor * pow(glance, mix(10.0, 70.0, gloss)) * gloss * 0.34 * sun * open_;
    }
    light += albedo * state.z;
    result = vec4(tone(light) * alpha, alpha);
}

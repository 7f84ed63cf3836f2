// One of CLAY, DESATURATED, FOOD, STAINED, SAUCE, DOUGH, LIQUID, WATER and FLAT is switched on, as in the engine's list of
// shaders. Software drawing runs every branch of a program, so each kind is a program of its own.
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

uniform vec4 color;
uniform vec4 state; // curing, smoothness, own light, seconds

#ifdef FOOD
uniform vec4 overlay;
uniform vec4 cooked; // what it turns into, and how much

uniform vec4 browning; // of the whole piece: browned, burnt

// Blotches about a centimetre wide with finer ones in them, from -1 to 1.
float mottle()
{
    vec3 at = local_ * 210.0;
    vec3 bent = at + 1.5 * sin(at.yzx * 0.83 + at.zxy * 0.47);
    vec3 fine = sin(bent.zxy * 2.9 + bent.yzx * 1.3);
    return dot(sin(bent), vec3(0.24)) + dot(fine, fine.yzx) * 0.2;
}

// What heat does: golden where fried, dark bars where grilled, black where burnt. The food keeps its own colour below.
vec3 cook(vec3 raw, inout float gloss)
{
    vec3 heat = clamp(paint_.rgb, 0.0, 1.0);
    // What lay on the iron is cooked through before the rest.
    float cured = smoothstep(0.0, 0.95, max(state.x, max(heat.g, heat.r)));
    vec3 done = mix(raw, raw * (0.72 + 0.28 * raw / max(max(raw.r, raw.g), 0.01)), cured);
    done = mix(done, linear(cooked.rgb) * (0.55 + 0.6 * bright(raw)), cured * cooked.a);

    float blotch = mottle();
    float rim = smoothstep(0.98, 0.6, abs(normalize(normal_).y));
    // Gold creeps up ahead of the heat, so that it shows from above before the piece is turned.
    float fried = max(heat.g, min(browning.x * 1.1, 0.36) * step(heat.r, 0.0));
    vec3 golden = mix(done * vec3(1.0, 0.70, 0.30), vec3(0.80, 0.36, 0.045) * (0.45 + 0.7 * bright(done)), 0.4);
    // Greens stay green but for their crust: with gold they would turn olive.
    float green = smoothstep(0.0, 0.5, 1.0 - raw.r / max(raw.g, 0.01));
    done = mix(done, golden, smoothstep(0.02, 0.7, fried * (1.0 + 0.45 * blotch)) * (1.0 - 0.7 * green));
    float crust = smoothstep(0.45, 1.0, heat.g) * smoothstep(-0.45, 0.75, blotch + 0.45 * rim);
    done = mix(done, golden * vec3(0.50, 0.30, 0.22), crust * 0.85);

    // The bars run aslant to all three axes, so that every flat side and upright cut crosses them. They come late, and
    // so only where the food lay on the grill.
    float bar = smoothstep(0.35, 0.7, sin(dot(local_, vec3(205.0, 190.0, 125.0))) + 0.12 * blotch);
    bar *= smoothstep(0.35, 0.8, heat.r);
    // Narrow and red-brown: in the colour of the coals they would look like gaps in the food.
    vec3 toasted = mix(mix(done, golden * 1.2, 0.8 - 0.5 * green), vec3(0.17, 0.036, 0.004), bar * 0.92);
    done = mix(done, toasted, heat.r);

    // Through dark brown to black; the whole piece scorches as its share grows.
    float burnt = clamp(max(heat.b, browning.y * 1.75) * (1.1 + 0.3 * blotch), 0.0, 1.0);
    done *= mix(vec3(1.0), vec3(0.50, 0.33, 0.24), smoothstep(0.05, 0.6, burnt));
    done = mix(done, vec3(0.026, 0.019, 0.018) + raw * 0.022, smoothstep(0.3, 1.0, burnt));
    gloss = mix(max(gloss, state.y * (0.72 + 0.2 * blotch)), 0.1, smoothstep(0.3, 0.9, burnt));
    // A little of the tint: the paint has browned the food already.
    return mix(done, done * linear(0.85 + 0.15 * overlay.rgb), overlay.a);
}
#endif

#ifdef LIQUID
uniform vec4 swirls[3];
uniform vec4 whirl;

vec3 stir(vec3 main)
{
    vec3 at = place_ * 38.0 + vec3(0.0, state.w * 0.35, 0.0);
    for (int i = 0; i < 3; i++)
    {
        float wave = sin(at.x + 1.7 * sin(at.z + float(i) * 2.1 + state.w * 0.4))
            * sin(at.z * 1.3 + 1.3 * sin(at.x * 0.8 - float(i) * 1.3) + at.y);
        float around = atan(local_.z, local_.x + 1e-6);
        float spiral = sin(2.0 * around + local_.y * 95.0 - length(local_.xz) * 75.0 + float(i) * 2.1);
        wave = mix(wave, spiral - 0.3 + 0.42 * sin(3.0 * around - local_.y * 62.0 + float(i)), whirl.x);
        main = mix(main, linear(swirls[i].rgb), swirls[i].a * smoothstep(0.25, 0.7, wave));
    }
    return main;
}
#endif

#ifdef WATER
// A net of bright lines, which wanders over a level surface and runs down a stream.
float ripples()
{
    float time = state.w;
    vec3 at = vec3(place_.x, place_.y * 0.25 + time * 0.02, place_.z) * 75.0;
    at.y += time * 11.0 * step(abs(normal_.y), 0.45);
    at += 0.9 * sin(at.zxy * 0.71 + time * vec3(0.9, 0.7, 1.1)) + 0.45 * state.x * sin(at.zyx * 2.3 + time * 9.0);
    return smoothstep(0.3, 0.0, abs(dot(sin(at), vec3(0.6)) + 0.5 * sin(at.x * 0.6 + at.z * 0.9)));
}
#endif

#ifdef PICTURE
uniform sampler2D picture;
uniform vec4 pictureOffset;
#endif

vec3 surface(out float gloss, out float alpha)
{
    vec3 albedo = albedo_;
    gloss = gloss_;
    alpha = color.a;
#ifdef PICTURE
    vec4 texel = texture(picture, uv_ + pictureOffset.xy);
    albedo *= linear(texel.rgb / max(texel.a, 0.004));
    alpha *= texel.a;
#endif
#if defined(FOOD)
    albedo = cook(albedo, gloss);
#elif defined(STAINED)
    // Towards clean places the paint runs out into grey, which must not show. A stain is darker than the food it
    // came from, so that pale food shows on white china, and it clouds a glass.
    float dirty = 1.0 - clamp(paint_.a, 0.0, 1.0);
    vec3 stain = linear(clamp((paint_.rgb - 0.5 * (1.0 - dirty)) / max(dirty, 0.05), 0.0, 1.0));
    // It ran a little before it dried, so its edge is wavy.
    vec3 bent = local_ * 260.0 + 1.6 * sin(local_.yzx * 190.0);
    float covered = 0.9 * smoothstep(0.2, 0.32, uv_.x * (1.0 + 0.3 * dot(sin(bent), vec3(1.0))));
    albedo = mix(albedo, stain * mix(stain, vec3(0.8), 0.45), covered);
    alpha = max(alpha, covered * 0.85);
#elif defined(SAUCE)
    // Paint fades towards clear black at bare places and in the oven: that shows as browning, never as grey.
    albedo = linear(paint_.rgb / max(paint_.a, 0.01)) * mix(vec3(0.80, 0.62, 0.44), vec3(1.0), smoothstep(0.7, 1.0, paint_.a));
    // The first texture coordinate says how bare the place is: the layer ends sharply, and darkens towards its edge.
    albedo *= mix(vec3(1.0), 0.72 + 0.24 * albedo, smoothstep(0.45, 0.68, uv_.x));
    // Cooked, it is darker and richer.
    albedo *= mix(vec3(1.0), 0.6 + 0.22 * albedo / max(max(albedo.r, albedo.g), 0.01), state.x);
    gloss = 0.7;
    alpha = smoothstep(0.1, 0.5, paint_.a) * clamp((0.68 - uv_.x) / (fwidth(uv_.x) + 0.001), 0.0, 1.0);
    // Pulp clouds it, and herbs swim in it: one fleck in some cells of a grid.
    vec2 pulp = sin(local_.xz * 260.0 + 2.1 * sin(local_.zx * 170.0));
    albedo *= mix(vec3(1.0), 0.72 + 0.28 * albedo, smoothstep(0.1, 0.9, pulp.x * pulp.y) * 0.55);
    vec2 cell = local_.xz * 62.0;
    vec3 chance = fract(sin(dot(floor(cell), vec2(12.99, 78.23)) + vec3(0.0, 1.0, 2.0)) * 437.5);
    vec2 fleck = fract(cell) - 0.25 - 0.5 * chance.xy;
    fleck.x += fleck.y * (chance.x * 2.4 - 1.2);
    albedo = mix(albedo, vec3(0.07, 0.13, 0.02), 0.85 * smoothstep(0.04, 0.0, length(fleck) + 0.14 - 0.27 * chance.z) * step(0.55, chance.z));
#elif defined(DOUGH)
    // A cut face, which is glossier than any skin, stays pale and dry. What stands high gets darkest, and blisters last.
    float skin = step(gloss_, 0.8);
    float baked = paint_.r * (1.0 - paint_.g) * skin;
    float high = smoothstep(0.008, 0.034, local_.y);
    vec3 at = local_ * 230.0;
    float blister = dot(sin(at + 0.8 * sin(at.zxy * 0.53 + at.yzx * 0.31)), vec3(0.36, 0.1, 0.36));
    // Toasted in long patches, in which the blisters gather.
    float toast = sin(local_.x * 47.0 + 2.0 * sin(local_.z * 31.0)) * sin(local_.z * 53.0 + 1.0);
    blister += 0.2 * toast;
    albedo *= mix(vec3(1.0), vec3(0.84, 0.66, 0.5), smoothstep(-0.6, 0.9, toast) * high * high * baked);
    albedo *= mix(vec3(1.0), mix(vec3(0.94, 0.70, 0.36), vec3(0.84, 0.47, 0.15), high), baked);
    albedo *= mix(vec3(1.0), vec3(0.60, 0.40, 0.30), smoothstep(0.3, 0.8, blister) * high * smoothstep(0.6, 1.0, baked));
    gloss = mix(0.15, 0.38, baked);
#elif defined(LIQUID)
    albedo = stir(albedo);
    gloss = 0.6;
#elif defined(WATER)
    float glint = ripples() * (0.14 + 0.16 * state.x);
    albedo = mix(linear(paint_.rgb), vec3(1.0), glint / (glint + paint_.a + 0.01));
    alpha *= paint_.a + glint * (1.0 - paint_.a) * smoothstep(0.0, 0.1, paint_.a);
    gloss = 0.7;
#elif defined(DESATURATED)
    albedo = mix(vec3(bright(albedo)), vec3(0.42), 0.35);
#endif
#ifndef FOOD
    gloss = max(gloss, state.y);
#endif
    return albedo;
}

#ifdef CUT
uniform vec4 clips[3]; // one plane, two balls
uniform vec4 clipPlace; // a point of the plane, and how far below it things still show

void cut()
{
    if (clips[0].w > 0.0)
    {
        float above = dot(place_ - clipPlace.xyz, clips[0].xyz);
        if (above > 0.0 || above < -clipPlace.w)
            discard;
    }
#ifdef SAUCE
    const bool keepsInside = false;
#else
    const bool keepsInside = true;
#endif
    for (int i = 1; i < 3; i++)
        if (clips[i].w > 0.0 && (distance(place_, clips[i].xyz) > clips[i].w) == keepsInside)
            discard;
}
#endif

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
#ifdef FLAT
    result = vec4(pow(albedo, vec3(1.0 / 2.2)) * alpha, alpha);
#else
    vec3 normal = normalize(normal_);
#ifdef CUT
    // One sees into what is cut open.
    normal = gl_FrontFacing ? normal : -normal;
#endif
#ifdef SAUCE
    // Its edge is rounder than its vertices can show, and its top is never quite level.
    normal.xz *= 1.0 + 5.0 * smoothstep(0.42, 0.68, uv_.x);
    normal.xz += 0.06 * sin(local_.xz * 170.0 + 2.0 * sin(local_.zx * 110.0));
    normal = normalize(normal);
#endif
    vec3 view = normalize(eye - place_);
    float sun = sunlight(shadow_, normal);
    float free = among(place_, normal);
    float edge, shine;
    vec3 light = daylight(albedo, normal, view, gloss, open_, free, sun, edge, shine);
    float open = open_ * free;
#ifdef FOOD
    // Fat mirrors the window in small glints, also on flat faces that the sun doesn't glance off.
    // The gloss is mottled, which breaks them up.
    float glint = dot(normal, normalize(view + vec3(-0.15, 1.0, -0.35))) + (gloss - 0.74 * state.y) * 0.3;
    light += smoothstep(0.965, 1.01, glint) * state.y * smoothstep(0.2, 0.6, gloss) * open * vec3(0.22, 0.18, 0.13);
#endif
#ifdef FOOD
    // A cut face is flat, so the sun would hardly ever glance off it. Its juice glistens instead, until heat dries it.
    float wet = step(0.8, gloss_) * (1.0 - min(paint_.r + paint_.g + paint_.b, 1.0));
    vec3 ripple = sin(local_ * 520.0 + 2.2 * sin(local_.yzx * 330.0 + local_.zxy * 210.0));
    float sheen = max(dot(normalize(normal + ripple * 0.19), normalize(view + sunWay + normal * 2.6)), 0.0);
    float drop = smoothstep(0.1, 0.75, dot(sin(local_.zxy * 410.0 + ripple.yzx), vec3(0.33)));
    light += sunColor * wet * sun * (0.03 * pow(sheen, 20.0) + 0.42 * drop * pow(sheen, 120.0));
#endif
#ifdef SAUCE
    // It mirrors the window.
    light += smoothstep(0.988, 0.998, dot(normal, normalize(view + vec3(-0.45, 1.0, -0.1)))) * open * vec3(0.22, 0.17, 0.12);
#endif
    // Glass shows at its edges and where the sun glances off it.
    alpha = min(alpha * (1.0 + smoothstep(0.5, 0.7, gloss) * (2.0 * edge * edge + 3.0 * shine)), 1.0);
    light += albedo * state.z;
    result = vec4(tone(light) * alpha, alpha);
#endif
}

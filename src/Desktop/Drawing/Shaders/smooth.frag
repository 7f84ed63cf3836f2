// Smooths the steps along edges: finds where the step that a pixel belongs to begins and ends, and moves the look-up
// across the edge by as much as a straight line between these ends would cover of the pixel.
in vec2 uv_;

out vec4 result;

uniform sampler2D picture;
uniform vec2 pixel;

float bright(vec3 c) { return dot(c, vec3(0.3, 0.59, 0.11)); }

float look(vec2 at) { return bright(textureLod(picture, at, 0.0).rgb); }

// A pixel as it is, without the work of blending it with its neighbours.
float look(ivec2 at) { return bright(texelFetch(picture, clamp(at, ivec2(0), textureSize(picture, 0) - 1), 0).rgb); }

void main()
{
    vec2 place = uv_;
#ifdef SMOOTH
    ivec2 here = ivec2(gl_FragCoord.xy);
    float m = look(here);
    float n = look(here + ivec2(0, 1)), s = look(here - ivec2(0, 1));
    float e = look(here + ivec2(1, 0)), w = look(here - ivec2(1, 0));
    float most = max(m, max(max(n, s), max(e, w)));
    float range = most - min(m, min(min(n, s), min(e, w)));
    bool isEdge = range > max(0.03, most * 0.08);

    float ne = look(here + 1), sw = look(here - 1);
    float nw = look(here + ivec2(-1, 1)), se = look(here + ivec2(1, -1));
    float level = abs(n + s - 2.0 * m) * 2.0 + abs(ne + se - 2.0 * e) + abs(nw + sw - 2.0 * w);
    float upright = abs(e + w - 2.0 * m) * 2.0 + abs(ne + nw - 2.0 * n) + abs(se + sw - 2.0 * s);
    bool isLevel = level >= upright;

    // The neighbour across the edge, and the brightness half-way to it.
    float below = isLevel ? s : w, above = isLevel ? n : e;
    bool isBelow = abs(below - m) >= abs(above - m);
    float across = (isLevel ? pixel.y : pixel.x) * (isBelow ? -1.0 : 1.0);
    float middle = 0.5 * (m + (isBelow ? below : above));
    float change = 0.25 * max(abs(below - m), abs(above - m));

    vec2 along = isLevel ? vec2(pixel.x, 0.0) : vec2(0.0, pixel.y);
    vec2 border = uv_ + (isLevel ? vec2(0.0, across) : vec2(across, 0.0)) * 0.5;
    float ahead = 0.0, back = 0.0, aheadEnd = 0.0, backEnd = 0.0;
    for (int i = 0; i < 12 && isEdge && (abs(aheadEnd) < change || abs(backEnd) < change); i++)
    {
        float stride = i < 5 ? 1.0 : 2.0;
        if (abs(aheadEnd) < change)
        {
            ahead += stride;
            aheadEnd = look(border + along * ahead) - middle;
        }
        if (abs(backEnd) < change)
        {
            back += stride;
            backEnd = look(border - along * back) - middle;
        }
    }
    float nearest = ahead < back ? aheadEnd : backEnd;
    float shift = (nearest < 0.0) != (m < middle) ? 0.5 - min(ahead, back) / max(ahead + back, 1.0) : 0.0;

    // Single specks and thin lines have no ends: they are softened by their surroundings.
    float around = (2.0 * (n + s + e + w) + ne + nw + se + sw) / 12.0;
    float speck = smoothstep(0.0, 1.0, clamp(abs(around - m) / max(range, 0.001), 0.0, 1.0));
    shift = isEdge ? max(shift, speck * speck * 0.7) * across : 0.0;
    place += isLevel ? vec2(0.0, shift) : vec2(shift, 0.0);
#endif
    result = textureLod(picture, place, 0.0);
}

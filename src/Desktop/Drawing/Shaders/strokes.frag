// Lays one drop of sauce, or a line of it, over those before: on whatever lies close enough to it. Opacities multiply, so
// their logarithms add up. That sum says how thick the sauce is, however many drops there are; sauce.frag reads it.
flat in vec4 start_;
flat in vec4 tail_;
flat in vec4 front_; // and whether there are herbs in it
flat in vec4 tint_;
flat in vec3 above_;
flat in vec3 side_;

layout(location = 0) out vec4 color;
layout(location = 1) out vec4 shape; // the way it faces, as the camera sees it, its distance, and how thick it is

#ifdef MULTISAMPLED
uniform sampler2DMS depths;
#else
uniform sampler2D depths;
#endif
uniform vec2 lens;
uniform vec2 corner; // of the camera's part of the picture
uniform float pixel; // its width, one metre ahead
uniform vec3 eye;
uniform vec3 ray; // through that corner
uniform vec3 right;
uniform vec3 up;
uniform float zero; // distances are given from here on, because half floats are finest near 0

// Pulp, and a leaf of herbs, in another place of each drop. They move along with it.
vec3 cooked(vec3 at)
{
    vec2 near = vec2(dot(at, side_), dot(at, cross(above_, side_)));
    float pulp = sin(near.x * 7.0 + 2.0 * sin(near.y * 5.0)) * sin(near.y * 8.0 + 1.3);
    float leaf = length((near - vec2(0.42, 0.1)) * vec2(1.0, 2.1));
    return mix(tint_.rgb * (1.0 - 0.12 * smoothstep(0.1, 0.9, pulp)), vec3(0.30, 0.38, 0.10), 0.9 * smoothstep(0.24, 0.16, leaf));
}

void main()
{
    vec3 front = front_.xyz;
    float distance = lens.x / (texelFetch(depths, ivec2(gl_FragCoord.xy), 0).r * 2.0 - 1.0 + lens.y);
    vec2 at = (gl_FragCoord.xy - corner) * pixel;
    vec3 way = ray + right * at.x + up * at.y;

    // How much higher the ground is than the stroke. Both are seen on one line, and the stroke may lie before or behind it.
    vec3 tail = tail_.xyz;
    float rise = dot(eye + way * distance - start_.xyz, above_);
    float steep = min(dot(way, above_), -0.3);
    float level = distance - rise / steep;
    vec3 away = eye + way * level - start_.xyz;
    vec3 inPlane = away / start_.w;
    float along = max(dot(away, tail) / max(dot(tail, tail), 1e-9), 0.0);
    vec3 across = (away - tail * along) / start_.w;
    away = (away - tail * min(along, 1.0)) / start_.w;
    // Seen aslant, its ends would look cut off.
    vec3 onward = tail / max(length(tail), 1e-6);
    away -= onward * dot(away, onward) * min(1.0 - length(cross(onward, normalize(way))), 0.3);
    // It covers low bumps and hangs over little gaps.
    float beyond = max(rise / start_.w - 1.2, 0.0) + max((-rise - tail_.w) / start_.w, 0.0);
    float far = dot(away, away) + beyond * beyond;
    if (far > REACH * REACH)
        discard;
    float cover = coverAt(far);
    vec3 normal = normalize(front + 1.1 * across);
    // Colours meet in a narrower band than heights, or a thin line on other sauce would fade.
    vec3 tint = front_.w > 0.0 ? cooked(inPlane) : tint_.rgb;
    color = vec4(tint, 1.0) * max(smoothstep(1.3, 0.75, sqrt(far)), cover);
    shape = vec4(dot(normal, right), dot(normal, up), min(distance, level) - zero, 1.0) * cover;
}

// Puts a vertex into the world: by its object's pose, by its joint's, or along the curve of a limb.
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec4 vertexNormal; // and gloss
layout(location = 2) in vec2 vertexUv;

uniform vec4 pose[3]; // rows of the matrix

void placeByRows(vec4 x, vec4 y, vec4 z, out vec3 position, out vec3 normal)
{
    vec4 at = vec4(vertexPosition, 1.0);
    position = vec3(dot(x, at), dot(y, at), dot(z, at));
    // Normals stay upright on unevenly scaled and on mirrored things: rows of the cofactor matrix.
    vec3 n = vertexNormal.xyz;
    normal = vec3(dot(cross(y.xyz, z.xyz), n), dot(cross(z.xyz, x.xyz), n), dot(cross(x.xyz, y.xyz), n))
        * sign(dot(cross(x.xyz, y.xyz), z.xyz));
}

#ifdef JOINTED
// The sizes are JointedRenderer's limits; JointedMeshBuilder says what a vertex holds.
uniform vec4 joints[96]; // three rows for each
uniform vec4 curves[16]; // four points for each limb, each with the radius there

void placeOnCurve(vec4 a, vec4 b, vec4 c, vec4 d, out vec3 position, out vec3 normal)
{
    float t = vertexPosition.y;
    float s = 1.0 - t;
    vec4 at = s * s * s * a + 3.0 * s * s * t * b + 3.0 * s * t * t * c + t * t * t * d;
    vec3 along = normalize(
        s * s * (b - a).xyz + 2.0 * s * t * (c - b).xyz + t * t * (d - c).xyz + vec3(1e-6, 0.0, 0.0));
    vec3 side = normalize(cross(along, vec3(0.31, 0.2, 0.93)));
    vec3 front = cross(side, along);
    position = at.xyz
        + at.w * (side * vertexPosition.x + front * vertexPosition.z + along * vertexUv.x);
    normal = side * vertexNormal.x + front * vertexNormal.z + along * vertexNormal.y;
}

void place(out vec3 position, out vec3 normal)
{
    int follows = int(round(vertexUv.y));
    int row = 3 * max(follows, 0);
    int point = 4 * max(-1 - follows, 0);
    if (follows >= 0)
        placeByRows(joints[row], joints[row + 1], joints[row + 2], position, normal);
    else
        placeOnCurve(curves[point], curves[point + 1], curves[point + 2], curves[point + 3], position, normal);
}
#else
void place(out vec3 position, out vec3 normal)
{
    placeByRows(pose[0], pose[1], pose[2], position, normal);
}
#endif

// Puts a vertex into the world: by its object's pose, or along the curve of a limb.
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec4 vertexNormal; // and gloss
layout(location = 2) in vec2 vertexUv;

uniform vec4 pose[3]; // rows of the matrix
#ifdef LIMB
uniform vec4 curve[4]; // points, each with the radius there
uniform float cover;

void place(out vec3 position, out vec3 normal)
{
    float t = vertexPosition.y * cover;
    float s = 1.0 - t;
    vec4 at = s * s * s * curve[0] + 3.0 * s * s * t * curve[1]
        + 3.0 * s * t * t * curve[2] + t * t * t * curve[3];
    vec3 along = normalize(s * s * (curve[1] - curve[0]).xyz
        + 2.0 * s * t * (curve[2] - curve[1]).xyz
        + t * t * (curve[3] - curve[2]).xyz + vec3(1e-6, 0.0, 0.0));
    vec3 side = normalize(cross(along, vec3(0.31, 0.2, 0.93)));
    vec3 front = cross(side, along);
    position = at.xyz
        + at.w * (side * vertexPosition.x + front * vertexPosition.z + along * vertexUv.x);
    normal = side * vertexNormal.x + front * vertexNormal.z + along * vertexNormal.y;
}
#else
void place(out vec3 position, out vec3 normal)
{
    vec4 at = vec4(vertexPosition, 1.0);
    position = vec3(dot(pose[0], at), dot(pose[1], at), dot(pose[2], at));
    // Normals stay upright on unevenly scaled and on mirrored things: rows of the cofactor matrix.
    vec3 n = vertexNormal.xyz;
    normal = vec3(
        dot(cross(pose[1].xyz, pose[2].xyz), n),
        dot(cross(pose[2].xyz, pose[0].xyz), n),
        dot(cross(pose[0].xyz, pose[1].xyz), n)
    ) * sign(dot(cross(pose[0].xyz, pose[1].xyz), pose[2].xyz));
}
#endif

// The corner of a mesh: "place" gives its position and normal in the world, bent by bones if there are any.
layout(location = 0) in vec3 MeshPosition;
layout(location = 1) in vec3 MeshNormal;
layout(location = 3) in vec2 MeshTexture;
layout(location = 4) in vec4 MeshColor;

#ifdef SKINNED
layout(location = 5) in uvec4 MeshBones;
layout(location = 6) in vec4 MeshWeights;

uniform samplerBuffer _Poses;
uniform int _Pose;

mat4 bone(uint index) {
    int at = (_Pose + int(index)) * 4;
    return mat4(texelFetch(_Poses, at), texelFetch(_Poses, at + 1), texelFetch(_Poses, at + 2), texelFetch(_Poses, at + 3));
}
#endif

void place(out vec3 position, out vec3 normal) {
    mat4 m = _Placement;
#ifdef SKINNED
    m *= bone(MeshBones.x) * MeshWeights.x + bone(MeshBones.y) * MeshWeights.y
        + bone(MeshBones.z) * MeshWeights.z + bone(MeshBones.w) * MeshWeights.w;
#endif
    position = (m * vec4(MeshPosition, 1.0)).xyz;
    // Right for stretched and mirrored objects too.
    vec3 x = m[0].xyz, y = m[1].xyz, z = m[2].xyz, yz = cross(y, z);
    normal = normalize((yz * MeshNormal.x + cross(z, x) * MeshNormal.y + cross(x, y) * MeshNormal.z) * sign(dot(x, yz)));
}

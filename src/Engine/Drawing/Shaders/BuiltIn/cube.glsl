// Where a direction lies in a texture with the six faces of a cube, and in z how far it reaches along its face's view.
vec3 cubePlace(vec3 way) {
    const float Reach = 1.05;
    vec3 size = abs(way);
    int axis = size.x >= max(size.y, size.z) ? 0 : size.y >= size.z ? 1 : 2;
    vec3 forward = sign(way) * vec3(axis == 0, axis == 1, axis == 2);
    vec3 up = axis == 1 ? vec3(0.0, 0.0, 1.0) : vec3(0.0, 1.0, 0.0);
    float along = dot(way, forward);
    int face = axis * 2 + (dot(forward, vec3(1.0)) < 0.0 ? 1 : 0);
    vec2 onFace = vec2(dot(way, cross(up, forward)), dot(way, up)) / (along * Reach) * 0.5 + 0.5;
    return vec3((onFace + vec2(face % 3, face / 3)) / vec2(3.0, 2.0), along);
}

// A developer's lines: seen from both sides, and through everything.
shader "Unlit/Lines"
queue 4000

pass "draw"
depthtest Always
depthwrite Off
cull None
vertex
#include "vertex.glsl"
void main() {
    vec3 position, normal;
    place(position, normal);
    gl_Position = _ViewProjection * vec4(position, 1.0);
}
fragment
layout(location = 0) out vec4 Result;
void main() {
    Result = vec4(1.0, 1.0, 0.2, 1.0);
}

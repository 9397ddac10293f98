// Shows where a material names a shader that isn't there.
shader "Missing"

pass "draw"
cull None
vertex
#include "surface-vertex.glsl"
fragment
layout(location = 0) out vec4 Result;
void main() {
    Result = vec4(1.0, 0.0, 1.0, 1.0);
}

// Wipes the stencil before a sphere is counted into it.
shader "Velin/StencilClear"
queue 3460

pass "clear"
colorwrite Off
cull None
depthtest Always
depthwrite Off
stencil 0 Always Replace
vertex
#include "velin-screen-vertex.glsl"
fragment
void main() { }

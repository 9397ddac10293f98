// Counts 1 in the stencil for all that lies inside a ball: its far side is hidden there, and its near side is not.
// That holds with the camera inside it too.
shader "Velin/StencilIncrInner"
queue 3470

pass "far"
colorwrite Off
cull Front
depthtest Greater
depthwrite Off
stencil 0 Always Increment
vertex
#include "vertex.glsl"
void main() {
    gl_Position = _ViewProjection * (_Placement * vec4(MeshPosition, 1.0));
}
fragment
void main() { }

pass "near"
colorwrite Off
cull Back
depthtest Greater
depthwrite Off
stencil 0 Always Decrement
vertex
#include "vertex.glsl"
void main() {
    gl_Position = _ViewProjection * (_Placement * vec4(MeshPosition, 1.0));
}
fragment
void main() { }

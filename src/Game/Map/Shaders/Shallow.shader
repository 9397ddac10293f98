// Water to wade in: it colours what stands below it, and leaves no depth, so that marks on its bed stay as clear as they are.
shader "Map/Shallow"
queue 2460
#include "map.inputs"

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthwrite Off
vertex
#include "surface-vertex.glsl"
fragment
#include "map.glsl"
void main() {
    Result = ground();
}

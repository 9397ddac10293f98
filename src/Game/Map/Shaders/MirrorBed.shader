// A reflecting floor, first time: it leaves no depth, so the reflections below it are drawn over it.
shader "Map/MirrorBed"
queue 1900
#include "map.inputs"

pass "draw"
depthwrite Off
vertex
#include "surface-vertex.glsl"
fragment
#include "map.glsl"
void main() {
    Result = vec4(ground().rgb, 1.0);
}

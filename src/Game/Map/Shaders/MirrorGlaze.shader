// A reflecting floor, second time: it dims the reflections, and is solid for all that is drawn later.
// The corners' alpha says how clearly it reflects.
shader "Map/MirrorGlaze"
queue 2400
#include "map.inputs"

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
vertex
#include "surface-vertex.glsl"
fragment
#include "map.glsl"
void main() {
    Result = vec4(ground().rgb, 1.0 - 0.55 * Color.a);
}

// Land and buildings. The corners' colours count unless the keyword switches them off.
shader "Map/Object"
queue 2000
keyword DISABLEVERTEXCOLOR_ON
#include "map.inputs"

pass "draw"
vertex
#include "surface-vertex.glsl"
fragment
#include "map.glsl"
void main() {
    Result = vec4(ground().rgb, 1.0);
}

pass "outline"
cull Front
vertex
#include "outline-vertex.glsl"
fragment
#include "outline.glsl"
void main() {
    Result = outline();
}

pass "shadow"
colorwrite Off
vertex
#include "shadow-vertex.glsl"
fragment
#include "shadow.glsl"

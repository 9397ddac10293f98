// Leaves and railings that fade when the camera looks through them: their texture cuts them out, and fading thins them.
shader "qarn/map/semi_trans/MapSemiTransCutoutShader"
queue 2450
keyword DISABLEVERTEXCOLOR_ON
#include "map.inputs"
#include "fading.inputs"

pass "draw"
cull None
vertex
#include "surface-vertex.glsl"
fragment
#include "map.glsl"
#include "fading.glsl"
#include "grid.glsl"
void main() {
    thin(left());
    vec4 color = ground();
    if (color.a < _Cutoff) discard;
    Result = vec4(color.rgb, 1.0);
}

pass "shadow"
colorwrite Off
vertex
#include "shadow-vertex.glsl"
fragment
#include "shadow.glsl"

// Leaves and railings that fade when the camera looks through them: their texture cuts them out, and fading thins them.
shader "qarn/map/semi_trans/MapSemiTransCutoutShader"
queue 2450
keyword DISABLEVERTEXCOLOR_ON
#include "map.inputs"
#include "fading.inputs"
float _Cutoff 0.5

pass "draw"
cull None
vertex
#include "surface-vertex.glsl"
fragment
#include "fading.glsl"
#include "grid.glsl"
void main() {
    thin(left());
    Result = vec4(ground().rgb, 1.0);
}

pass "shadow"
colorwrite Off
vertex
#include "shadow-vertex.glsl"
fragment
#include "shadow.glsl"

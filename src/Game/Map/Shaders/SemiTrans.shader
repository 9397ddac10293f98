// Land and buildings that fade when the camera looks through them.
shader "qarn/map/semi_trans/MapSemiTransShader"
queue 2450
keyword DISABLEVERTEXCOLOR_ON
#include "map.inputs"
#include "fading.inputs"

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
vertex
#include "surface-vertex.glsl"
fragment
#include "map.glsl"
#include "fading.glsl"
void main() {
    vec4 color = ground();
    Result = vec4(color.rgb, color.a * left());
}

pass "outline"
cull Front
blend SourceAlpha OneMinusSourceAlpha
vertex
#include "outline-vertex.glsl"
fragment
#include "outline.glsl"
#include "fading.glsl"
void main() {
    Result = outline() * vec4(1.0, 1.0, 1.0, left());
}

pass "shadow"
colorwrite Off
vertex
#include "shadow-vertex.glsl"
fragment
#include "shadow.glsl"

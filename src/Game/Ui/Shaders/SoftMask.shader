// An interface picture below a soft mask.
shader "UI/SoftMask"
queue 3000
texture _MainTex White
#include "softmask.inputs"

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "canvas.glsl"
#include "softmask.glsl"
void main() {
    vec4 color = texture(_MainTex, Place) * Color;
    finish(vec4(color.rgb, color.a * maskAt(Position)));
}

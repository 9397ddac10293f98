// An interface picture whose material says how it is blended. The screen's alpha stays as it is.
shader "UI/Filter"
queue 3000
texture _MainTex White
float _SrcBlend 5
float _DstBlend 10

pass "draw"
blend [_SrcBlend] [_DstBlend]
colorwrite 14
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "canvas.glsl"
void main() {
    finish(texture(_MainTex, Place) * Color);
}

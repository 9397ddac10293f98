// Interface pictures: a texture times the corner's colour.
shader "UI/Default"
queue 3000
texture _MainTex White
vector _Color 1 1 1 1

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthtest LessEqual
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "canvas.glsl"
void main() {
    finish(texture(_MainTex, Place) * Color * _Color);
}

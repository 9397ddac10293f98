// An interface picture that its colour can also brighten: two thirds leave it as it is.
shader "UI/Brightened"
queue 3000
texture _MainTex White
vector _Color 0.666 0.666 0.666 1

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "canvas.glsl"
void main() {
    finish(texture(_MainTex, Place) * Color * _Color * vec4(1.5, 1.5, 1.5, 1.0));
}

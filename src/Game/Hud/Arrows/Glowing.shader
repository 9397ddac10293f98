// An interface picture that lights up: not at all at 0, most at 1.
shader "UI/Glowing"
queue 3000
texture _MainTex White
float _TintProgress 0

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "canvas.glsl"
void main() {
    vec4 color = texture(_MainTex, Place) * Color;
    finish(vec4(mix(color.rgb, vec3(1.0, 0.97, 0.85), 0.35 * _TintProgress), color.a));
}

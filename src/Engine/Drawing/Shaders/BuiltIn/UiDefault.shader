// Interface pictures: a texture times the corner's colour, which can fade to grey.
shader "UI/Default"
queue 3000
texture _MainTex White
vector _Color 1 1 1 1
float _GrayscaleAmount 0
float _EffectAmount 0

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "canvas.glsl"
void main() {
    vec4 color = texture(_MainTex, Place) * Color * _Color;
    float grey = dot(color.rgb, vec3(0.299, 0.587, 0.114));
    // Screens know the same setting by two names.
    finish(vec4(mix(color.rgb, vec3(grey), max(_GrayscaleAmount, _EffectAmount)), color.a));
}

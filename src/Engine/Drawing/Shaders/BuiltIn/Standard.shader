// A solid, lit surface with an outline. The keyword lets the texture cut holes into it.
shader "Standard"
queue 2000
keyword CUTOUT
texture _MainTex White
vector _Color 1 1 1 1
vector _OutlineColor 0.16 0.11 0.12 1
float _OutlineWidth 1.5
float _Cutoff 0.5
float _Glow 0

pass "draw"
vertex
#include "surface-vertex.glsl"
fragment
#include "surface.glsl"
void main() {
    vec4 color = texture(_MainTex, Place) * Color * _Color;
    cutOut(color.a);
    // What glows needs no light.
    Result = vec4(fog(color.rgb * mix(light(normalize(Normal)), vec3(1.0), _Glow)), 1.0);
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

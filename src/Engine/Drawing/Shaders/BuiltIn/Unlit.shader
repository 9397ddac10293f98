// A texture as it is, without light; transparent where it is.
shader "Unlit/Texture"
queue 3000
texture _MainTex White
vector _Color 1 1 1 1

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthwrite Off
vertex
#include "surface-vertex.glsl"
fragment
in vec2 Place;
in vec4 Color;
layout(location = 0) out vec4 Result;
void main() {
    Result = texture(_MainTex, Place) * Color * _Color;
}

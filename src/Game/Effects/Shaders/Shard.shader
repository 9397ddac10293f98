// A shard of the frozen picture: seen from both sides, and before all of the scene.
shader "StaticShader/ScreenBreak5"
queue 5000
texture _MainTex White
vector _Color 1 1 1 1

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthtest Always
depthwrite Off
cull None
vertex
#include "surface-vertex.glsl"
fragment
in vec2 Place;
layout(location = 0) out vec4 Result;
void main() {
    Result = texture(_MainTex, Place) * _Color;
}

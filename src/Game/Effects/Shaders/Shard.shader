// A shard of the frozen picture: seen from both sides, and before all of the scene. As it tilts it catches the light or
// turns dark, so that it stands out against a scene that still looks the same.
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
in vec3 Normal;
in vec2 Place;
layout(location = 0) out vec4 Result;
const float Gloss = 0.55;
void main() {
    vec3 facing = mat3(_View) * Normal;
    vec3 sheen = facing.y * facing.z > 0.0 ? vec3(1.0) : vec3(0.0);
    Result = vec4(mix(texture(_MainTex, Place).rgb, sheen, Gloss * abs(facing.y)), 1.0) * _Color;
}

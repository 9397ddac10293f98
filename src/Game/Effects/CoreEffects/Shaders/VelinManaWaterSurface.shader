// The rippling top of a body of water. The texture gives it its outline.
shader "Velin/ManaWaterSurface"
queue 3011
texture _MainTex White
vector _Color 0.1 0.5 1 0.5
float _BumpScale 0.4

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
cull None
depthwrite Off
vertex
#include "surface-vertex.glsl"
fragment
in vec3 FromEye;
in vec3 Normal;
in vec2 Place;
layout(location = 0) out vec4 Result;
void main() {
    float slope = dot(normalize(Normal).xz, vec2(6.0, 9.0)) * _BumpScale;
    vec3 color = mix(_Color.rgb, vec3(0.85, 1.0, 1.0), 0.35 + 0.5 * smoothstep(0.2, 0.5, slope));
    Result = vec4(color, texture(_MainTex, Place).a * min(_Color.a * 1.7, 1.0));
}

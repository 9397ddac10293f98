// A body of water, whose rim mirrors the surroundings.
shader "Velin/ManaWaterSphere"
queue 3010
texture _MainTex White
vector _Color 0.1 0.5 1 0.5

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
cull Back
depthwrite Off
vertex
#include "surface-vertex.glsl"
fragment
in vec3 FromEye;
in vec3 Normal;
in vec2 Place;
layout(location = 0) out vec4 Result;
void main() {
    vec3 normal = normalize(Normal), sight = normalize(FromEye);
    float rim = pow(1.0 - abs(dot(normal, sight)), 2.0);
    vec3 mirrored = texture(_MainTex, reflect(sight, normal).xz * 0.5 + 0.5).rgb;
    Result = vec4(mix(_Color.rgb, mirrored, 0.15 + rim * 0.5), mix(_Color.a * 1.4, 0.95, rim));
}

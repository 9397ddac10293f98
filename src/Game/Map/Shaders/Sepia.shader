// A picture as old paper would hold it.
shader "Filter/Sepia"
texture _MainTex White
float _Brightness 0
float _Strength 0.05

pass "tone"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
#include "filter.glsl"
void main() {
    vec4 color = texture(_MainTex, Place);
    float grey = dot(color.rgb, vec3(0.299, 0.587, 0.114));
    Result = vec4(grey + _Brightness + vec3(3.0, 0.6, -2.4) * _Strength * sqrt(grey), color.a);
}

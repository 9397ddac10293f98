// An opaque copy of a picture, enlarged about its middle by "_Scale".
shader "Effect/ScreenCapture"
texture _MainTex White
float _Scale 1

pass "copy"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
in vec2 Place;
layout(location = 0) out vec4 Result;
void main() {
    Result = vec4(texture(_MainTex, 0.5 + (Place - 0.5) / _Scale).rgb, 1.0);
}

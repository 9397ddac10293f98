shader "Copy"
texture _MainTex White

pass "copy"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
in vec2 Place;
layout(location = 0) out vec4 Result;
void main() {
    Result = texture(_MainTex, Place);
}

// The current frame, with an earlier picture showing through by "_Alpha".
shader "Effect/Afterimage"
texture _MainTex White
texture _CurFrameTex Black
float _Alpha 0

pass "mix"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
in vec2 Place;
layout(location = 0) out vec4 Result;
void main() {
    Result = vec4(mix(texture(_CurFrameTex, Place).rgb, texture(_MainTex, Place).rgb, _Alpha), 1.0);
}

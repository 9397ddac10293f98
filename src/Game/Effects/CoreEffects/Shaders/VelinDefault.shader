// An item of the core's effects: its texture in its colours, without light.
shader "Velin/Default"
queue 3600
#include "velin.inputs"

pass "draw"
blend [_BlendSrc] [_BlendDst]
blendoperation [_BlendOp]
cull [_Cull]
depthtest [_ZTest]
depthwrite [_ZWrite]
depthoffset [_OffsetFactor] [_OffsetUnits]
vertex
#include "velin-vertex.glsl"
fragment
in vec2 Place;
in vec4 Color;
layout(location = 0) out vec4 Result;
void main() {
    Result = texture(_MainTex, Place) * Color;
}

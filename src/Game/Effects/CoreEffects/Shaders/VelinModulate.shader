// The texture's brightness is its cover; the colours are the item's alone.
shader "Velin/Modulate"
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
    vec4 texel = texture(_MainTex, Place);
    Result = vec4(Color.rgb, Color.a * texel.a * max(texel.r, max(texel.g, texel.b)));
}

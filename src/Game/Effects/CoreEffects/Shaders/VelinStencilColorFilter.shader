// Colours the part of the picture that has a number in the stencil.
shader "Velin/StencilColorFilter"
queue 3480
vector _Color 0 0 0 0
float _StencilRef 0
float _StencilComp 3
float _BlendOp 0
float _BlendSrc 5
float _BlendDst 10

pass "draw"
blend [_BlendSrc] [_BlendDst]
blendoperation [_BlendOp]
cull None
depthtest Always
depthwrite Off
stencil [_StencilRef] [_StencilComp] Keep
vertex
#define TINTS
#include "velin-screen-vertex.glsl"
fragment
layout(location = 0) out vec4 Result;
void main() {
    Result = _Color;
}

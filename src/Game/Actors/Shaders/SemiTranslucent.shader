// Fading characters that stay among the solid things: some of their pixels are left out, so effects lie right before and behind them.
shader "qarn/Character/CharacterBaseShader_Phong_SemiTranslucent"
queue 2450
#include "character.inputs"

pass "draw"
vertex
#include "surface-vertex.glsl"
fragment
#include "character.glsl"
#include "grid.glsl"
void main() {
    thin(_AlphaRatio);
    Result = vec4(character(), 1.0);
}

pass "outline"
cull Front
vertex
#include "outline-vertex.glsl"
fragment
#include "outline.glsl"
#include "grid.glsl"
void main() {
    thin(_AlphaRatio);
    Result = outline();
}

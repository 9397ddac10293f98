// Parts that light shines through: ghosts, wings, glass. The paint's alpha tells how much.
shader "qarn/Character/CharacterBaseShader_SemiTransparent"
queue 3000
#include "character.inputs"

// Only the nearest surface shows, not the inside of the body.
// It lies a little back: some graphics cards find slightly other depths in the next pass.
pass "depth"
colorwrite Off
depthoffset 1 1
vertex
#include "shadow-vertex.glsl"
fragment
#include "shadow.glsl"

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthwrite Off
vertex
#include "surface-vertex.glsl"
fragment
#include "character.glsl"
void main() {
    Result = vec4(character(), texture(_MainTex, Place).a * Color.a * _Color.a * _AlphaRatio);
}

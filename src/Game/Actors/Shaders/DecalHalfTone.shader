// Paint on a character that is fading: it thins out like the character below it.
shader "qarn/Character/AlphaShaderDecal_HalfTone"
queue 2451
#include "character.inputs"

float _DecalRatio 1

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
vertex
#include "surface-vertex.glsl"
fragment
#include "character.glsl"
#include "grid.glsl"
void main() {
    thin(_AlphaRatio);
    Result = vec4(character(), texture(_MainTex, Place).a * Color.a * _Color.a * _DecalRatio);
}

// Paint that lies on a character and can be faded in.
shader "qarn/Character/AlphaShaderDecal"
queue 2900
#include "character.inputs"

float _DecalRatio 1

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthwrite Off
vertex
#include "surface-vertex.glsl"
fragment
#include "character.glsl"
void main() {
    Result = vec4(character(), texture(_MainTex, Place).a * Color.a * _Color.a * _DecalRatio * _AlphaRatio);
}

// Solid characters.
shader "qarn/Character/CharacterBaseShader_Phong"
queue 2000
#include "character.inputs"

pass "draw"
vertex
#include "surface-vertex.glsl"
fragment
#include "character.glsl"
void main() {
    Result = vec4(character(), 1.0);
}

pass "outline"
cull Front
vertex
#include "outline-vertex.glsl"
fragment
#include "outline.glsl"
void main() {
    Result = outline();
}

pass "shadow"
colorwrite Off
vertex
#include "shadow-vertex.glsl"
fragment
#include "shadow.glsl"

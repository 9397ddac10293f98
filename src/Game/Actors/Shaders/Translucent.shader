// Characters that fade away as a whole.
shader "qarn/Character/CharacterBaseShader_Phong_Translucent"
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
    Result = vec4(character(), _AlphaRatio);
}

pass "outline"
blend SourceAlpha OneMinusSourceAlpha
cull Front
depthwrite Off
vertex
#include "outline-vertex.glsl"
fragment
#include "outline.glsl"
void main() {
    Result = outline() * vec4(1.0, 1.0, 1.0, _AlphaRatio);
}

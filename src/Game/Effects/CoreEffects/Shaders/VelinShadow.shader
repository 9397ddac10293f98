// For an item of which only the shadow is seen.
shader "Velin/Shadow"
queue 2450
#include "velin.inputs"

pass "shadow"
colorwrite Off
cull None
vertex
#include "shadow-vertex.glsl"
fragment
in vec2 Place;
void main() {
    if (texture(_MainTex, Place).a < 0.5) discard;
}

// A glow around a character, strongest at its rim.
shader "qarn/Character/AlphaShaderAura"
queue 3010
#include "character.inputs"

pass "draw"
blend SourceAlpha One
depthwrite Off
vertex
#include "surface-vertex.glsl"
fragment
#include "aura.glsl"

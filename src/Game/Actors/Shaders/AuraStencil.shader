// The glow around a character that is fading: each pixel glows once, however many layers lie over one another.
shader "qarn/Character/AlphaShaderAura_Stencil"
queue 3010
#include "character.inputs"

pass "draw"
blend SourceAlpha One
depthwrite Off
stencil 128 NotEqual Replace
vertex
#include "surface-vertex.glsl"
fragment
#include "aura.glsl"

// The mascot's wool, with the player's painting in "_UserTex". Its alpha tells how much wool the scissors have left.
shader "qarn/Character/ZibFur"
queue 2000
#include "character.inputs"
texture _UserTex White

pass "draw"
vertex
#include "surface-vertex.glsl"
fragment
#include "character.glsl"
#include "grid.glsl"
void main() {
    thin(_AlphaRatio);
    const vec3 skin = vec3(0.9, 0.6, 0.56);
    vec4 painting = texture(_UserTex, Place);
    // Where it is cut the skin shows, between a stubble that keeps its colour.
    vec2 tuft = fract(Place * 96.0) - 0.5;
    float wool = max(painting.a, 0.35 * (1.0 - smoothstep(0.2, 0.35, length(tuft))));
    vec3 color = Color.rgb * mix(skin, painting.rgb, wool) * _MultiplyColor.rgb;
    color *= mix(light(normalize(Normal)), vec3(1.0), _Glow);
    Result = vec4(fog(mix(color, vec3(1.0), _FlashRatio)), 1.0);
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

pass "shadow"
colorwrite Off
vertex
#include "shadow-vertex.glsl"
fragment
#include "shadow.glsl"

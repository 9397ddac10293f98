// Characters turned to stone.
shader "qarn/Character/CharacterBaseShader_Phong_Stone"
queue 2000
#include "character.inputs"

pass "draw"
vertex
#include "surface-vertex.glsl"
fragment
#include "character.glsl"
void main() {
    vec4 paint = texture(_MainTex, Place) * Color * _Color;
    cutOut(paint.a);
    // Little is left of the colours: greys in few steps, like something carved.
    float grey = floor(dot(paint.rgb, vec3(0.299, 0.587, 0.114)) * 4.0 + 0.5) / 4.0;
    vec3 color = mix(vec3(0.42, 0.42, 0.4), vec3(0.72, 0.71, 0.67), grey) * light(normalize(Normal));
    Result = vec4(fog(mix(color, vec3(1.0), _FlashRatio)), 1.0);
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

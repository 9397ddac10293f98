// A model in a picture of the interface: one light of its own from above, and no mist, whatever the stage has.
shader "qarn/Character/Showcase"
queue 2000
#include "character.inputs"

pass "draw"
vertex
#include "surface-vertex.glsl"
fragment
#include "surface.glsl"
void main() {
    vec4 paint = texture(_MainTex, Place) * Color * _Color;
    cutOut(paint.a);
    float lit = smoothstep(-0.15, 0.55, dot(normalize(Normal), normalize(vec3(-0.45, 0.6, -0.65))));
    Result = vec4(paint.rgb * mix(vec3(0.68, 0.64, 0.74), vec3(1.0), max(lit, _Glow)), 1.0);
}

pass "outline"
cull Front
vertex
#include "outline-vertex.glsl"
fragment
layout(location = 0) out vec4 Result;
void main() {
    Result = _OutlineColor;
}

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
    Result = vec4(paint.rgb * mix(vec3(0.8, 0.76, 0.86), vec3(1.1), max(lit, _Glow)), 1.0);
}

pass "outline"
cull Front
vertex
#include "vertex.glsl"
// The picture is small, so the rim is a part of its size and not some pixels of the screen.
void main() {
    vec3 fromEye, normal;
    place(fromEye, normal);
    gl_Position = _ViewProjection * vec4(fromEye, 1.0);
    vec2 side = (_ViewProjection * vec4(normal, 0.0)).xy;
    gl_Position.xy += side / max(length(side), 0.0001) * _OutlineWidth * 0.016 * gl_Position.w;
}
fragment
layout(location = 0) out vec4 Result;
void main() {
    Result = _OutlineColor;
}

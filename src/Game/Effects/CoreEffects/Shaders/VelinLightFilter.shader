// Lets the whole picture lie in a coloured light, as strongly as the alpha says. It comes before the effects, which so stay bright.
shader "Velin/LightFilter"
queue 3390
vector _Color 1 1 1 0

pass "draw"
blend TargetColor SourceColor
cull None
depthtest Always
depthwrite Off
vertex
#include "velin-screen-vertex.glsl"
fragment
layout(location = 0) out vec4 Result;
void main() {
    Result = vec4(mix(vec3(0.5), _Color.rgb, _Color.a), 0.5);
}

// Softens a picture: first along one way, then along the other. "_Spread" is counted in pixels of the source.
shader "Blur"
texture _MainTex White
float _Spread 1

pass "across"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
#include "blur.glsl"
void main() {
    Result = blur(vec2(1.0, 0.0));
}

pass "down"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
#include "blur.glsl"
void main() {
    Result = blur(vec2(0.0, 1.0));
}

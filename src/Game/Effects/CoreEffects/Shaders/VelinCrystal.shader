// Tinted glass.
shader "Velin/Crystal"
queue 3700
#include "velin.inputs"
texture _CameraColorTexture Black
vector _BiasColor 0.5 0.5 0.5 0.5
float _BumpScale 1
float _CutOff 0
// The core's colours are half as strong as they count, and its alphas a quarter.
float _ColorAmp 2
float _AlphaAmp 4

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
cull None
depthtest [_ZTest]
depthwrite Off
vertex
#include "velin-vertex.glsl"
fragment
#include "velin-lens.glsl"
void main() {
    Result = vec4(bent(0.5) * Color.rgb, Color.a < _CutOff ? 0.0 : Color.a);
}

// Shimmering air. The alpha of "_Color" says how far it bends the picture.
shader "Velin/Bump"
queue 3700
#include "velin.inputs"
texture _CameraColorTexture Black
vector _BiasColor 0.5 0.5 0.5 0.5
float _BumpScale 1
float _CutOff 0

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
cull None
depthtest [_ZTest]
depthwrite Off
vertex
#include "velin-vertex.glsl"
fragment
#include "velin-lens.glsl"
// A scale of 1 shifts by so much of the picture.
const float Reach = 0.004;
void main() {
    float cover = texture(_MainTex, Place).a;
    Result = vec4(bent(Reach * _Color.a * cover), cover < _CutOff ? 0.0 : 1.0);
}

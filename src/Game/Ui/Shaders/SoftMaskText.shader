// Plain letters below a soft mask.
shader "UI/SoftMaskText"
queue 3000
keyword OUTLINE_OFF
texture _MainTex Clear
float _OutlineWidth 0
#include "softmask.inputs"

pass "face"
blend One OneMinusSourceAlpha
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "text.glsl"
#include "softmask.glsl"
void main() {
    float field = dot(texture(_MainTex, Place), Extra);
    finish(tint(vec4(Color.rgb, maskAt(Position)), inside(field, Second.x, pixelOfField())));
}

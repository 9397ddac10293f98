// Smears a picture towards a point. "_Parameters" holds the point, the picture's aspect and the length of the smear.
shader "Effect/RadialBlur"
texture _MainTex White
vector _Parameters 0.5 0.5 1 0
float _BlurAttenuation 1
float _BlurCenterPoint 0

pass "low"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
const int Samples = 3;
#include "radial-blur.glsl"

pass "middle"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
const int Samples = 5;
#include "radial-blur.glsl"

pass "high"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
const int Samples = 8;
#include "radial-blur.glsl"

// Bloom is made by the first three passes, on ever smaller pictures and back. The last lays it on and darkens the corners.
shader "Filter/Finish"
texture _MainTex White
texture _BloomTex Black
float _Threshold 0.8
float _Bloom 0
float _Vignette 0

pass "bright"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
#include "filter.glsl"
void main() {
    vec3 color = around(1.0);
    Result = vec4(color * smoothstep(_Threshold, 1.0, max(color.r, max(color.g, color.b))), 1.0);
}

pass "shrink"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
#include "filter.glsl"
void main() {
    Result = vec4(around(1.0), 1.0);
}

pass "grow"
blend SourceAlpha OneMinusSourceAlpha
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
#include "filter.glsl"
void main() {
    Result = vec4(around(0.75), 0.75);
}

pass "finish"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
#include "filter.glsl"
void main() {
    Result = texture(_MainTex, Place);
    // What is bright already gains little, so that pale walls keep their colour.
    Result.rgb += texture(_BloomTex, Place).rgb * _Bloom * (1.0 - Result.rgb);
    Result.rgb *= 1.0 - _Vignette * smoothstep(0.5, 1.5, length(Place * 2.0 - 1.0));
}

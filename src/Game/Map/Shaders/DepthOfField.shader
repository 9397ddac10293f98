// Mixes the blurred picture in by distance. "_Focus" holds the near distance of full blur, the sharp one and the far one.
shader "Filter/DepthOfField"
texture _MainTex White
texture _SoftTex White
texture _CameraDepthTexture White
vector _Focus 20 100 400 0

pass "mix"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
#include "filter.glsl"
void main() {
    float away = _Range.x * _Range.y / mix(_Range.y, _Range.x, texture(_CameraDepthTexture, Place).r);
    // A lens blurs by the inverse of the distance.
    vec3 inverse = 1.0 / max(_Focus.xyz, 0.01);
    float off = 1.0 / away - inverse.y;
    float amount = smoothstep(0.2, 0.8, abs(off) / max(off > 0.0 ? inverse.x - inverse.y : inverse.y - inverse.z, 0.00001));
    Result = mix(mix(texture(_MainTex, Place), texture(_SoftTex, Place), amount), vec4(vec3(amount), 1.0), _Focus.w);
}

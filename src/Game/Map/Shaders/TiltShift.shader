// Mixes the blurred picture in outside a band or a circle.
shader "Filter/TiltShift"
texture _MainTex White
texture _SoftTex White
// The middle, half the sharp width, the bulge.
vector _Area 0 0 0.3 0
// 1 for a circle; 1 to show the amount of blur.
vector _Shape 0 0 0 0

pass "mix"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
#include "filter.glsl"
void main() {
    vec2 at = Place * 2.0 - 1.0 - _Area.xy;
    float band = abs(at.y) - _Area.w * (1.0 - at.x * at.x);
    float circle = length(at * vec2(_Size.x * _Size.w, 1.0));
    float amount = smoothstep(0.0, 0.6, mix(band, circle, _Shape.x) - _Area.z);
    Result = mix(mix(texture(_MainTex, Place), texture(_SoftTex, Place), amount), vec4(vec3(amount), 1.0), _Shape.y);
}

// Streaks of rain that bend and brighten the picture behind them.
shader "Filter/Rain"
texture _MainTex White
// Slant, size, speed, distortion.
vector _Streaks 0.12 1 1 0.01
// Fade, intensity, 1 for lightning.
vector _Look 1 0.5 0 0

pass "rain"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
#include "filter.glsl"
float chance(vec2 cell) {
    return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453);
}
void main() {
    vec2 at = vec2((Place.x + Place.y * _Streaks.x) * 260.0, Place.y * 5.0) / max(_Streaks.y, 0.01);
    at.y += _Range.z * _Streaks.z * 14.0 + chance(vec2(floor(at.x), 0.0)) * 9.0;
    float isThere = step(1.0 - 0.25 * _Look.y, chance(mod(floor(at), 251.0)));
    float streak = isThere * (1.0 - fract(at.y)) * (1.0 - abs(fract(at.x) * 2.0 - 1.0)) * _Look.x;
    float flash = _Look.z * _Look.x * step(0.985, chance(vec2(mod(floor(_Range.z * 8.0), 251.0), 1.0)));
    Result = texture(_MainTex, Place + vec2(streak * _Streaks.w, 0.0));
    Result.rgb += vec3(0.8, 0.86, 1.0) * (streak * 0.4 + flash * 0.3);
}

// A ring of four sectors, clockwise from the top. What the hand has passed is dimmed.
shader "UI/Pie"
queue 3000
texture _MainTex White
// One row for each sector: where it begins and ends as parts of a turn, and its colour.
matrix _PiePeriods
matrix _PieColors
float _NormalizedTime 100

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "canvas.glsl"
void main() {
    vec2 away = Place * 2.0 - 1.0;
    float radius = length(away);
    float turn = fract(atan(away.x, away.y) / 6.2831853);
    float pixel = fwidth(radius);
    float side = pixel / (6.2831853 * max(radius, 0.1));
    vec4 color = _PieColors[0];
    for (int i = 1; i < 4; i++) {
        float inside = smoothstep(-side, side, turn - _PiePeriods[i].x) * smoothstep(-side, side, _PiePeriods[i].y - turn);
        color = mix(color, _PieColors[i], inside * step(0.001, _PiePeriods[i].y));
    }
    color.rgb *= turn < _NormalizedTime ? 0.72 : 1.0;
    color.a *= smoothstep(-pixel, pixel, 1.0 - pixel - radius);
    finish(color * Color);
}

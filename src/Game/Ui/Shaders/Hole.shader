// Covers the screen but for a circle. Its middle counts from that of the screen, in parts of a frame of _ScreenW by _ScreenH
// pixels; its radius in parts of that frame's height.
shader "UI/Hole"
queue 3000
float _HoleX 0
float _HoleY 0
float _Radius 0
float _ScreenW 1920
float _ScreenH 1080
vector _BackColor 0 0 0 1

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "canvas.glsl"
const float SoftEdge = 0.012;
void main() {
    vec2 here = (gl_FragCoord.xy - 0.5 * _Size.xy) / _Size.y;
    float away = distance(here, vec2(_HoleX * _ScreenW / _ScreenH, _HoleY));
    finish(vec4(_BackColor.rgb, _BackColor.a * smoothstep(_Radius - SoftEdge, _Radius, away)) * Color);
}

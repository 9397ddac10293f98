// Wipes an interface picture in along a direction, with a soft edge. Each corner brings its place in the rectangle as Second.
shader "UI/GradientAlpha"
queue 3000
texture _MainTex White
vector _StartPoint 0 0 0 0
vector _FadeDirection 1 0 0 0
float _normalizedProgress 0
float _fadeCurve 1.5

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "canvas.glsl"
void main() {
    vec2 way = _FadeDirection.xy;
    // The corner that lies farthest along the way is the last to show.
    float whole = max(dot(step(0.0, way) - _StartPoint.xy, way), 0.0001);
    float along = max(dot(Second - _StartPoint.xy, way) / whole, 0.0);
    float shown = clamp(2.0 * _normalizedProgress - along, 0.0, 1.0);
    vec4 color = texture(_MainTex, Place) * Color;
    finish(vec4(color.rgb, color.a * pow(shown, max(_fadeCurve, 0.01))));
}

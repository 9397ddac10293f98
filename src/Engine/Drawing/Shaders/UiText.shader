// Letters from distance fields. One channel of the picture holds the letter; Extra selects it. Second holds the weight and
// how much the distance changes from texel to texel.
shader "UI/Text"
queue 3000
texture _MainTex Clear
vector _FaceColor 1 1 1 1
float _FaceDilate 0
vector _OutlineColor 0 0 0 1
float _OutlineWidth 0
vector _UnderlayColor 0 0 0 0.5
float _UnderlayDilate 0
float _UnderlayOffsetX 0
float _UnderlayOffsetY 0
float _UnderlaySoftness 0
keyword OUTLINE_OFF
keyword UNDERLAY_ON

pass "draw"
blend One OneMinusSourceAlpha
depthtest LessEqual
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "canvas.glsl"

// 0 outside the letter's edge, 1 inside, and between them within one pixel of the screen.
float cover(float distance, float edge, float blur) {
    return clamp((distance - edge) / blur + 0.5, 0.0, 1.0);
}

void main() {
    vec2 texels = vec2(textureSize(_MainTex, 0));
    vec2 at = Place * texels;
    float pixel = max(Second.y * 0.7071 * length(vec2(length(dFdx(at)), length(dFdy(at)))), 0.0001);

    float outline = 0.0;
#ifndef OUTLINE_OFF
    outline = _OutlineWidth;
#endif
    float dilate = _FaceDilate + Second.x;
    // Distances end somewhere: what would reach beyond shrinks evenly.
    float fit = 0.48 / max(dilate + outline, 0.96);
    float edge = 0.5 - dilate * fit;

    float distance = dot(texture(_MainTex, Place), Extra);
    vec4 face = _FaceColor * Color;
    vec4 border = vec4(_OutlineColor.rgb, _OutlineColor.a * Color.a);
    face.rgb *= face.a;
    border.rgb *= border.a;
    vec4 color = outline > 0.0
        ? mix(border, face, cover(distance, edge + outline * fit, pixel)) * cover(distance, edge - outline * fit, pixel)
        : face * cover(distance, edge, pixel);

#ifdef UNDERLAY_ON
    vec2 offset = vec2(_UnderlayOffsetX, _UnderlayOffsetY) * 0.5 / (Second.y * texels);
    float below = dot(texture(_MainTex, Place - offset), Extra);
    float blur = pixel + _UnderlaySoftness * 0.5;
    vec4 shadow = vec4(_UnderlayColor.rgb, 1.0) * _UnderlayColor.a * Color.a;
    color += shadow * cover(below, edge - (outline + _UnderlayDilate) * fit, blur) * (1.0 - color.a);
#endif
    finish(color);
}

// Text from a distance field, which is 0.5 on the edge of a letter and reaches 0 and 1 at the end of the field. Widths are
// parts of that reach, so a dilation of 1 fills all that the field covers. Each corner brings, beside its colour:
// Extra: 1 for the channel that holds the letter; Second: a dilation of its own (bold), and the reach in pixels of the texture.
// The corner's alpha counts for outline and underlay too.
shader "UI/Text"
queue 3000
keyword OUTLINE_OFF
keyword UNDERLAY_ON
texture _MainTex Clear
vector _FaceColor 1 1 1 1
float _FaceDilate 0
vector _OutlineColor 0 0 0 1
float _OutlineWidth 0
vector _UnderlayColor 0 0 0 0.5
float _UnderlayOffsetX 0
float _UnderlayOffsetY 0
float _UnderlayDilate 0
float _UnderlaySoftness 0

pass "draw"
blend One OneMinusSourceAlpha
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "canvas.glsl"

// The part of a pixel that lies inside the line at this distance outside the letter's edge.
float inside(float field, float distance, float pixel, float softness) {
    return clamp((field - 0.5 + distance * 0.5) / max(pixel, softness * 0.5) + 0.5, 0.0, 1.0);
}

vec4 over(vec4 upper, vec4 lower) {
    return upper + lower * (1.0 - upper.a);
}

vec4 tint(vec4 color, float part) {
    float alpha = color.a * Color.a * part;
    return vec4(color.rgb * alpha, alpha);
}

void main() {
    float field = dot(texture(_MainTex, Place), Extra);
    // How much of the field one pixel of the screen covers, whatever the text's size.
    vec2 texels = vec2(textureSize(_MainTex, 0));
    float pixel = length(fwidth(Place * texels)) * 0.7071 / (2.0 * Second.y);
    float outline = 0.0;
#ifndef OUTLINE_OFF
    outline = _OutlineWidth;
#endif
    // What would reach beyond the field shrinks to it.
    float dilate = min(_FaceDilate + Second.x, 0.95 - outline);
    vec4 face = vec4(Color.rgb * _FaceColor.rgb, _FaceColor.a);
    // Half of the line lies on the letter, half around it.
    vec4 color = tint(face, inside(field, dilate - outline, pixel, 0.0));
    if (outline > 0.0) color = over(color, tint(_OutlineColor, inside(field, dilate + outline, pixel, 0.0)));
#ifdef UNDERLAY_ON
    vec2 offset = vec2(_UnderlayOffsetX, _UnderlayOffsetY) * Second.y / texels;
    float below = dot(texture(_MainTex, Place - offset), Extra);
    color = over(color, tint(_UnderlayColor, inside(below, min(dilate + _UnderlayDilate, 0.95), pixel, _UnderlaySoftness)));
#endif
    finish(color);
}

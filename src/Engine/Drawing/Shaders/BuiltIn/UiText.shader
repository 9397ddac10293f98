// Text from a distance field. Each corner brings, beside its colour: Extra, 1 for the channel that holds the letter; Second, a
// dilation of its own (bold) and the reach of the field in pixels of the texture.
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

// All outlines and underlays come first, so that none covers the letter before it.
pass "around"
blend One OneMinusSourceAlpha
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "text.glsl"
void main() {
    float field = dot(texture(_MainTex, Place), Extra);
    float pixel = pixelOfField();
    float outline = outlineWidth();
    // What would reach beyond the field shrinks to it: there the field is flat and has no edge to show.
    float reach = 1.0 - pixel;
    float dilate = _FaceDilate + Second.x;
    vec4 color = vec4(0.0);
    if (outline > 0.0) {
        // Below a face that is half there the outline would show through.
        float hidden = inside(field, dilate - outline, pixel) * (1.0 - Color.a);
        color = tint(_OutlineColor, inside(field, min(dilate + outline, reach), pixel) - hidden);
    }
#ifdef UNDERLAY_ON
    vec2 offset = vec2(_UnderlayOffsetX, _UnderlayOffsetY) * Second.y / vec2(textureSize(_MainTex, 0));
    float below = dot(texture(_MainTex, Place - offset), Extra);
    color += tint(_UnderlayColor, inside(below, min(dilate + _UnderlayDilate, reach), max(pixel, _UnderlaySoftness * 0.5))) * (1.0 - color.a);
#endif
    finish(color);
}

pass "face"
blend One OneMinusSourceAlpha
depthwrite Off
cull None
vertex
#include "canvas-vertex.glsl"
fragment
#include "text.glsl"
void main() {
    float field = dot(texture(_MainTex, Place), Extra);
    float pixel = pixelOfField();
    // Half of the outline lies on the letter.
    float edge = min(_FaceDilate + Second.x - outlineWidth(), 1.0 - pixel);
    finish(tint(vec4(Color.rgb * _FaceColor.rgb, _FaceColor.a), inside(field, edge, pixel)));
}

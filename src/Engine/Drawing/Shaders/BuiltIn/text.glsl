// What both steps of drawing letters share. The field is 0.5 on a letter's edge and reaches 0 and 1 where it ends; widths are
// parts of that reach.
#include "canvas.glsl"

// How much of the field one pixel of the screen covers, whatever the text's size.
float pixelOfField() {
    vec2 texels = vec2(textureSize(_MainTex, 0));
    return max(length(fwidth(Place * texels)) * 0.7071 / (2.0 * Second.y), 0.0001);
}

// The part of a pixel that lies inside the line at this distance outside the letter's edge.
float inside(float field, float distance, float blur) {
    return clamp((field - 0.5 + distance * 0.5) / blur + 0.5, 0.0, 1.0);
}

float outlineWidth() {
#ifdef OUTLINE_OFF
    return 0.0;
#else
    return _OutlineWidth;
#endif
}

vec4 tint(vec4 color, float part) {
    float alpha = color.a * Color.a * part;
    return vec4(color.rgb * alpha, alpha);
}

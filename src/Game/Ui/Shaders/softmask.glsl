// How opaque the picture of a soft mask is at a place of the canvas. The matrix holds the mask's axes, each over its scale.
float maskAt(vec2 place) {
    vec2 way = place - _MaskPosition.xy;
    vec2 part = vec2(dot(_MaskMatrix[0].xy, way), dot(_MaskMatrix[1].xy, way)) / _MaskSize.xy + _MaskPivot.xy;
    vec2 within = clamp(part, 0.0, 1.0);
    return texture(_MaskTex, _MaskArea.xy + within * _MaskArea.zw).a * float(within == part);
}

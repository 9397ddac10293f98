// The corner of an interface triangle.
layout(location = 0) in vec3 CanvasPosition;
layout(location = 3) in vec2 CanvasTexture;
layout(location = 4) in vec4 CanvasColor;
layout(location = 7) in vec2 CanvasSecond;
layout(location = 8) in vec4 CanvasExtra;

out vec2 Position;
out vec2 Place;
out vec2 Second;
out vec4 Color;
out vec4 Extra;

void main() {
    Position = CanvasPosition.xy;
    Place = CanvasTexture;
    Second = CanvasSecond;
    Color = CanvasColor;
    Extra = CanvasExtra;
    gl_Position = _ViewProjection * _Placement * vec4(CanvasPosition, 1.0);
}

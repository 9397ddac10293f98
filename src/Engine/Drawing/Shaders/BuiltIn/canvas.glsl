// What fragment programs of the interface share. They end with "finish".
in vec2 Position;
in vec2 Place;
in vec2 Second;
in vec4 Color;
in vec4 Extra;

layout(location = 0) out vec4 Result;

uniform vec4 _Clip;
uniform float _IsMask;

void finish(vec4 color) {
#ifdef CUT
    if (any(lessThan(Position, _Clip.xy)) || any(greaterThan(Position, _Clip.zw))) discard;
    if (_IsMask > 0.0 && color.a < 0.004) discard;
#endif
    Result = color;
}

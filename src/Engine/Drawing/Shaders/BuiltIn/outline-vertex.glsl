// The object grown by a thin rim of equal width on the screen, finer in the distance.
#include "vertex.glsl"

out vec3 FromEye;

void main() {
    vec3 normal;
    place(FromEye, normal);
    gl_Position = _ViewProjection * vec4(FromEye, 1.0);
    vec2 side = (_ViewProjection * vec4(normal, 0.0)).xy * _Size.xy;
    float width = _OutlineWidth * _Size.y / 720.0 * mix(clamp(120.0 / gl_Position.w, 0.35, 1.0), 1.0, _Range.w);
    gl_Position.xy += side / max(length(side), 0.0001) * width * 2.0 * _Size.zw * gl_Position.w;
}

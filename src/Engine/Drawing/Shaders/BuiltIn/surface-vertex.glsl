#include "vertex.glsl"

out vec3 FromEye;
out vec3 Normal;
out vec2 Place;
out vec4 Color;

void main() {
    place(FromEye, Normal);
    Place = MeshTexture + _MainTexOffset.xy;
    Color = MeshColor;
    gl_Position = _ViewProjection * vec4(FromEye, 1.0);
}

#include "vertex.glsl"

out vec2 Place;

void main() {
    vec3 position, normal;
    place(position, normal);
    Place = MeshTexture + _MainTexOffset.xy;
    gl_Position = _ViewProjection * vec4(position, 1.0);
}

#include "vertex.glsl"

out vec2 Place;
out vec4 Color;

void main() {
    vec3 position = (_Placement * vec4(MeshPosition, 1.0)).xyz;
    // Along the line of sight, so that only what hides it changes.
    position += normalize(position) * _ZOffset;
    Place = (_UvMatrix * vec4(MeshTexture, 0.0, 1.0)).xy + _MainTexOffset.xy;
    Color = MeshColor * _Color * vec4(vec3(_ColorAmp), _AlphaAmp);
    gl_Position = _ViewProjection * vec4(position, 1.0);
}

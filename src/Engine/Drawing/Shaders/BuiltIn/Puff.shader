// Round and soft, and flatter than wide. It faces the camera, and comes towards it so that the ground does not cut it.
shader "Particles/Puff"
queue 3450
vector _Color 1 1 1 1

pass "draw"
blend SourceAlpha OneMinusSourceAlpha
cull None
depthwrite Off
vertex
#include "vertex.glsl"
out vec2 Place;
out vec4 Color;
void main() {
    vec3 position = (_Placement * vec4(MeshPosition, 1.0)).xyz + MeshNormal * vec3(1.0, 0.55, 0.0) * mat3(_View);
    position -= normalize(position) * length(MeshNormal) * 0.6;
    Place = MeshTexture * 2.0 - 1.0;
    Color = MeshColor * _Color;
    gl_Position = _ViewProjection * vec4(position, 1.0);
}
fragment
in vec2 Place;
in vec4 Color;
layout(location = 0) out vec4 Result;
void main() {
    float depth = max(1.0 - dot(Place, Place), 0.0);
    Result = vec4(Color.rgb, Color.a * depth * depth);
}

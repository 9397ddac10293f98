// A quad of size 1 covers the picture, wherever it stands.
#include "vertex.glsl"

void main() {
    gl_Position = vec4(MeshPosition.xy * 2.0, 0.0, 1.0);
#ifdef TINTS
    // Filling the picture is dear, so a colour that changes nothing is left out: a clear one, or half grey where it multiplies twice.
    bool isIdle = _BlendSrc == 2.0 ? all(lessThan(abs(_Color.rgb - 0.5), vec3(0.005))) : _Color.a == 0.0;
    if (isIdle) gl_Position.xy = vec2(0.0);
#endif
}

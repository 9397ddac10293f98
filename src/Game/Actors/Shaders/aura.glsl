#include "character.glsl"

void main() {
    float rim = pow(1.0 - abs(dot(normalize(Normal), normalize(FromEye))), _RimPower);
    vec4 paint = texture(_MainTex, Place) * Color * _Color;
    Result = vec4(paint.rgb, paint.a * rim * _AlphaRatio);
}

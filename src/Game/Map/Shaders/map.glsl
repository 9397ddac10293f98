// The look of land and buildings.
#include "surface.glsl"

vec4 ground() {
    vec4 color = texture(_MainTex, Place) * _Color;
#ifndef DISABLEVERTEXCOLOR_ON
    color *= Color;
#endif
    cutOut(color.a);
    return vec4(fog(color.rgb * mix(light(normalize(Normal)), vec3(1.0), _Glow)), color.a);
}

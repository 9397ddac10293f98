// The look of people, monsters and what they carry.
#include "surface.glsl"

// The surface's direction, with the fine relief of "_BumpMap" where the material asks for it.
vec3 relief() {
    vec3 normal = normalize(Normal);
#ifdef RELIEF
    vec3 bump = texture(_BumpMap, Place).xyz * 2.0 - 1.0;
    vec3 x = dFdx(FromEye), y = dFdy(FromEye);
    vec2 u = dFdx(Place), v = dFdy(Place);
    vec3 along = normalize(x * v.y - y * u.y), up = normalize(y * u.x - x * v.x);
    normal = normalize(along * bump.x * _BumpScale + up * bump.y * _BumpScale + normal * bump.z);
#endif
    return normal;
}

vec3 character() {
    vec3 normal = relief();
    vec4 paint = texture(_MainTex, Place) * Color * _Color;
    cutOut(paint.a);
    vec3 color = paint.rgb * _MultiplyColor.rgb * mix(light(normal), vec3(1.0), _Glow);
    color += _RimColor.rgb * pow(1.0 - clamp(dot(normal, -normalize(FromEye)), 0.0, 1.0), _RimPower);
#ifdef MIRRORS
    vec4 mirrored = texture(_CageReflectionCube, cubePlace(reflect(normalize(FromEye), normal)).xy);
    color = mix(color, mirrored.rgb, mirrored.a * _CageCubemapHasReadied * 0.6);
#endif
    return fog(mix(color, vec3(1.0), _FlashRatio));
}

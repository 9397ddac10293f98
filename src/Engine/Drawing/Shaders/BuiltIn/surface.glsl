// What fragment programs of lit surfaces share.
in vec3 FromEye;
in vec3 Normal;
in vec2 Place;
in vec4 Color;

layout(location = 0) out vec4 Result;

#include "cutout.glsl"
#include "cube.glsl"
#include "lights.glsl"
#include "fog.glsl"

#ifdef SHADOWED
uniform sampler2DShadow _ShadowTexture;

#ifdef LAMP_SHADOW
// 1 in the light, less in the shadow of something, with a hard edge.
float shadow(vec3 normal) {
    const float Near = 1.0;
    vec3 away = FromEye - _ShadowLamp.xyz;
    // A pixel of the shadow covers more of the world the farther it is from the lamp.
    vec3 p = cubePlace(away + normal * length(away) * 18.0 / float(textureSize(_ShadowTexture, 0).x));
    float depth = _ShadowLamp.w * (p.z - Near) / (p.z * (_ShadowLamp.w - Near));
    return mix(1.0, texture(_ShadowTexture, vec3(p.xy, min(depth, 1.0))), _Eye.w);
}
#else
// Several cascades lie two in a row.
const float Across = SHADOWED > 1 ? 2.0 : 1.0;

vec3 shadowPlace(int cascade, vec3 normal) {
    mat4 place = _Shadows[cascade];
    // How much of the world a pixel of the shadow covers: that far a surface keeps off its own shadow.
    float width = Across / float(textureSize(_ShadowTexture, 0).x) / length(vec3(place[0][0], place[1][0], place[2][0]));
    return (place * vec4(FromEye + normal * width * 3.0, 1.0)).xyz;
}

// The margin keeps a soft edge from reading the neighbouring cascade.
bool isOutside(vec3 p) {
    const float Margin = SHADOWED > 1 ? 0.01 : 0.0;
    return any(lessThan(p, vec3(Margin))) || any(greaterThan(p, vec3(1.0 - Margin)));
}

// 1 in the light, less in the shadow of something, with a soft edge unless the quality wants a hard one.
float shadow(vec3 normal) {
    vec2 pixel = 1.0 / vec2(textureSize(_ShadowTexture, 0));
    vec3 p = shadowPlace(0, normal);
#if SHADOWED > 1
    int cascade = 0;
    while (isOutside(p) && ++cascade < SHADOWED) p = shadowPlace(cascade, normal);
#endif
    if (isOutside(p)) return 1.0;
#if SHADOWED > 1
    p.xy = (p.xy + vec2(cascade % 2, cascade / 2)) / Across;
#endif
    vec2 side = pixel * _Ambient.a, other = vec2(side.x, -side.y);
    float lit = texture(_ShadowTexture, vec3(p.xy + side, p.z)) + texture(_ShadowTexture, vec3(p.xy - side, p.z))
        + texture(_ShadowTexture, vec3(p.xy + other, p.z)) + texture(_ShadowTexture, vec3(p.xy - other, p.z));
    return mix(1.0, lit / 4.0, _Eye.w);
}
#endif
#endif

// The light that falls on the surface.
vec3 light(vec3 normal) {
    float unshaded = 1.0;
#ifdef SHADOWED
    unshaded = shadow(normal);
#endif
    return _Ambient.rgb + lights(normal, unshaded);
}

vec3 fog(vec3 color) {
    return mix(color, _FogColor.rgb, mist(length(FromEye)));
}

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
// 1 in the light, less in the shadow of something, with a soft edge unless the quality wants a hard one.
float shadow(vec3 normal) {
    vec2 pixel = 1.0 / vec2(textureSize(_ShadowTexture, 0));
    // How much of the world a pixel of the shadow covers: that far a surface keeps off its own shadow.
    float width = pixel.x / length(vec3(_Shadow[0][0], _Shadow[1][0], _Shadow[2][0]));
    vec3 p = (_Shadow * vec4(FromEye + normal * width * 3.0, 1.0)).xyz;
    if (any(lessThan(p, vec3(0.0))) || any(greaterThan(p, vec3(1.0)))) return 1.0;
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

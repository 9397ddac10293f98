// Darkens a picture where clouds stand above what it shows. The sky and what is lost in mist stay as they are.
shader "Effect/CloudShadow"
texture _MainTex White
texture _CameraDepthTexture White
texture _SSCS_CloudTex Black
float _SSCS_Enable 0
float _SSCS_IsTopDown 1
vector _SSCS_ShadowFactor 0 0 0 1
vector _SSCS_CloudFactor 0 0 1 1
vector _SSCS_WorldSpaceCameraRay 0 0 1 0
vector _SSCS_MainCameraPerse 1 1 -1 0
matrix _SSCS_MainCameraToWorld

pass "shade"
depthtest Always
depthwrite Off
vertex
#include "copy-vertex.glsl"
fragment
in vec2 Place;
layout(location = 0) out vec4 Result;
#include "fog.glsl"
// The stretch of ground that the clouds' texture covers with a tiling of 1.
const float Span = 1000.0;
void main() {
    Result = texture(_MainTex, Place);
    float depth = texture(_CameraDepthTexture, Place).r;
    float away = _Range.x * _Range.y / mix(_Range.y, _Range.x, depth);
    vec3 sight = vec3(Place * 2.0 - 1.0, 1.0) * _SSCS_MainCameraPerse.xyz;
    vec2 ground = (_SSCS_MainCameraToWorld * vec4(sight * away, 1.0)).xz / Span;
    vec2 view = Place + normalize(_SSCS_WorldSpaceCameraRay.xyz).xz;
    float cloud = texture(_SSCS_CloudTex, mix(view, ground, _SSCS_IsTopDown) * _SSCS_CloudFactor.zw + _SSCS_CloudFactor.xy).r;
    if (depth < 1.0) Result.rgb *= 1.0 - _SSCS_ShadowFactor.rgb * cloud * (1.0 - mist(away)) * _SSCS_Enable;
}

in vec2 Place;

layout(location = 0) out vec4 Result;

vec4 blur(vec2 way) {
    vec2 pixel = way * _Spread / vec2(textureSize(_MainTex, 0));
    return texture(_MainTex, Place) * 0.227
        + (texture(_MainTex, Place + pixel * 1.385) + texture(_MainTex, Place - pixel * 1.385)) * 0.316
        + (texture(_MainTex, Place + pixel * 3.231) + texture(_MainTex, Place - pixel * 3.231)) * 0.0705;
}

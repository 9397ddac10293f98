// The picture so far, shifted by what the texture's green and red differ from the bias.
in vec2 Place;
in vec4 Color;
layout(location = 0) out vec4 Result;

vec3 bent(float reach) {
    vec2 shift = (texture(_MainTex, Place).gr - _BiasColor.gr) * _BumpScale * reach;
    return texture(_CameraColorTexture, gl_FragCoord.xy / vec2(textureSize(_CameraColorTexture, 0)) + shift).rgb;
}

#version 330 core
uniform mat4 Projection;
uniform sampler2D Figures;
uniform sampler2D SceneColor;
uniform sampler2D SceneDepth;
uniform bool HasDepth;
uniform bool IsTextured;
in vec2 InAtlas;
in vec4 Color;
flat in vec4 Core;  // a: the share of the figure that it fills
flat in vec4 Style; // the hollow share, softness, blend, the distance of fading into the scene
in float Distance;
layout(location = 0) out vec4 Result;

const float Glow = 1.0, Bend = 2.0;
// A lens shifts the picture by at most this share of its height.
const float LensShift = 0.035;

float sceneDistance() {
    float depth = texelFetch(SceneDepth, ivec2(gl_FragCoord.xy), 0).r * 2.0 - 1.0;
    return (Projection[3][2] - depth * Projection[3][3]) / (Projection[2][2] - depth * Projection[2][3]);
}

void main() {
    vec4 texel = texture(Figures, InAtlas);
    float deep = texel.r;
    vec2 inwards = vec2(dFdx(deep), dFdy(deep));
    float pixel = length(inwards) * 0.7 + 0.0001;
    if (Style.x > 0.0) {
        // What is left of a hollow figure is a band, deepest along its middle.
        float halfBand = max(1.0 - Style.x, 0.001) / 2.0;
        deep = 1.0 - abs(deep / halfBand - 1.0);
        pixel /= halfBand;
    }
    float cover = smoothstep(-pixel, pixel + Style.y, deep);
    float rim = 1.0 - Core.a;
    vec3 color = mix(Color.rgb, Core.rgb, Core.a > 0.0 ? smoothstep(rim - pixel, rim + pixel + Style.y * Core.a, deep) : 0.0);
    if (IsTextured) {
        cover = texel.a;
        color = Color.rgb * texel.rgb;
    }
    cover *= Color.a;
    if (HasDepth) cover *= clamp((sceneDistance() - Distance) / Style.w, 0.0, 1.0);
    if (cover < 0.004) discard;
    if (Style.z == Bend) {
        vec2 size = vec2(textureSize(SceneColor, 0));
        vec2 shift = inwards / (length(inwards) + 0.00001) * cover * LensShift * size.y * (Style.x > 0.0 ? deep : 1.0 - deep);
        color *= texture(SceneColor, (gl_FragCoord.xy + shift) / size).rgb;
    }
    Result = vec4(color * cover, Style.z == Glow ? 0.0 : cover);
}

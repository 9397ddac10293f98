in vec3 FromEye;

layout(location = 0) out vec4 Result;

// The rim's colour, which fades into the fog like the object itself.
vec4 outline() {
    float amount = clamp((length(FromEye) - _FogRange.x) / max(_FogRange.y - _FogRange.x, 0.001), 0.0, 1.0);
    return vec4(mix(_OutlineColor.rgb, _FogColor.rgb, amount * _FogColor.a), _OutlineColor.a);
}

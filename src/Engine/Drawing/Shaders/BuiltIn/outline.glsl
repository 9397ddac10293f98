in vec3 FromEye;

layout(location = 0) out vec4 Result;

#include "fog.glsl"

// The rim's colour, which fades into the fog like the object itself.
vec4 outline() {
    return vec4(mix(_OutlineColor.rgb, _FogColor.rgb, mist(length(FromEye))), _OutlineColor.a);
}

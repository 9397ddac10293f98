// What the filters of a camera's picture share.
in vec2 Place;

layout(location = 0) out vec4 Result;

// Four readings around the place, each so many pixels of "_MainTex" off.
vec3 around(float pixels) {
    vec2 side = pixels / vec2(textureSize(_MainTex, 0)), other = vec2(side.x, -side.y);
    return (texture(_MainTex, Place + side).rgb + texture(_MainTex, Place - side).rgb
        + texture(_MainTex, Place + other).rgb + texture(_MainTex, Place - other).rgb) / 4.0;
}

#include "cutout.glsl"

in vec2 Place;

void main() {
    cutOut(texture(_MainTex, Place).a * _Color.a);
}

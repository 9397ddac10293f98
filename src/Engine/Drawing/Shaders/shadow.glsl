in vec2 Place;

void main() {
    if (texture(_MainTex, Place).a * _Color.a < _Cutoff) discard;
}

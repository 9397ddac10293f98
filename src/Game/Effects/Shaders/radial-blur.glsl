in vec2 Place;
layout(location = 0) out vec4 Result;
void main() {
    vec2 away = Place - _Parameters.xy;
    float far = length(away * vec2(_Parameters.z, 1.0));
    // The middle stays sharp as far as "_BlurCenterPoint" says; "_BlurAttenuation" lets the smear fade towards the edges.
    float share = smoothstep(0.0, _BlurCenterPoint + 0.001, far) / (1.0 + _BlurAttenuation * far);
    vec2 stride = away * _Parameters.w * share * 4.0 / float(Samples);
    Result = vec4(0.0);
    for (int i = 0; i < Samples; i++) Result += texture(_MainTex, Place - stride * float(i));
    Result /= float(Samples);
}

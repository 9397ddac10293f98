// How much the fog takes of what is so far away.
float mist(float away) {
#if FOG_POWER == 0
    float amount = clamp((away - _FogRange.x) / max(_FogRange.y - _FogRange.x, 0.001), 0.0, 1.0);
#else
    float amount = 1.0 - exp(-pow(away * _FogRange.z, float(FOG_POWER)));
#endif
    return amount * _FogColor.a;
}

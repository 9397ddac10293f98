// How much is left of what stands between the camera and the player: it fades within a cone around the line of sight to him,
// the nearer the more, and vanishes right before the camera. What lies lower than his head or stands farther off
// than he does hides nobody, and stays.
float left() {
    if (_RangeEnd < 0.0) return 1.0;
    vec3 player = _Player.xyz;
    float away = max(length(player), 0.01);
    // The ranges end a little before a player in the middle of the picture. Farther off, they reach farther.
    float distance = length(FromEye) * _RangeEnd * 1.025 / away;
    float near = 1.0 - clamp((distance - _RangeSta) / max(_RangeEnd - _RangeSta, 0.01), 0.0, 1.0);
    float gone = 1.0 - clamp((distance - _NoDrawSta) / max(_NoDrawEnd - _NoDrawSta, 0.01), 0.0, 1.0);
    float middle = dot(FromEye, player) / (length(FromEye) * away);
    float inside = clamp((middle - _CosAngle) / max((1.0 - _CosAngle) * 0.2, 0.0001), 0.0, 1.0);
    float above = clamp((FromEye.y - player.y) / 4.0, 0.0, 1.0);
    float before = clamp(dot(player.xz - FromEye.xz, player.xz) / max(length(player.xz), 0.01) / 3.0, 0.0, 1.0);
    return 1.0 - max(near * _PowTrans, gone) * inside * above * before;
}

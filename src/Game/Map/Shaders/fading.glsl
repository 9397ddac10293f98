// How much is left of what stands between the camera and the players: it fades within a cone around the line of sight,
// the nearer the more, and vanishes right before the camera. What lies lower than a player's head or stands farther off
// than he does hides nobody, and stays.
float left() {
    float distance = length(FromEye);
    float near = 1.0 - clamp((distance - _RangeSta) / max(_RangeEnd - _RangeSta, 0.01), 0.0, 1.0);
    float gone = 1.0 - clamp((distance - _NoDrawSta) / max(_NoDrawEnd - _NoDrawSta, 0.01), 0.0, 1.0);
    float middle = -(_View * vec4(FromEye, 0.0)).z / distance;
    float inside = clamp((middle - _CosAngle) / max((1.0 - _CosAngle) * 0.2, 0.0001), 0.0, 1.0);
    // The camera looks at the middle of a player's body, a little farther off than the range ends.
    vec3 player = -vec3(_View[0][2], _View[1][2], _View[2][2]) * _RangeEnd * 1.025;
    float above = clamp((FromEye.y - player.y) / 4.0, 0.0, 1.0);
    float before = clamp(dot(player.xz - FromEye.xz, player.xz) / max(length(player.xz), 0.01) / 3.0, 0.0, 1.0);
    return 1.0 - max(near * _PowTrans, gone) * inside * above * before;
}

// Leaves out some of 16 neighbouring pixels, the more the lower the alpha.
void thin(float alpha) {
    const int order[16] = int[](0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5);
    ivec2 place = ivec2(gl_FragCoord.xy) & 3;
    if (alpha * 16.0 <= float(order[place.y * 4 + place.x])) discard;
}

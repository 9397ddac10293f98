// Leaves the pixel out where the paint is too thin. Only on demand: drawing is quicker when no pixel can be left out.
void cutOut(float alpha) {
#ifdef CUTOUT
    if (alpha < _Cutoff) discard;
#endif
}

// The lights that reach the object: three that shine everywhere, then LAMPS of any kind. Each has three rows:
// its position, with the inverse of its range, 0 for a light that shines everywhere;
// its direction, with the cosine at the edge of its cone, -2 without one;
// its colour, with 1 for the light that casts shadows.
uniform vec4 _Lights[(3 + LAMPS) * 3];

// Nearly flat on the lit side, with a soft step into the shade.
vec3 falling(int n, vec3 way, vec3 normal, float unshaded) {
    vec4 color = _Lights[n * 3 + 2];
    return color.rgb * (smoothstep(-0.15, 0.55, dot(normal, -way)) * mix(1.0, unshaded, color.w));
}

vec3 sun(int n, vec3 normal, float unshaded) {
    return falling(n, _Lights[n * 3 + 1].xyz, normal, unshaded);
}

vec3 lamp(int n, vec3 normal, float unshaded) {
    vec4 position = _Lights[n * 3], direction = _Lights[n * 3 + 1];
    vec3 away = FromEye - position.xyz;
    float square = dot(away, away);
    float near = max(1.0 - square * position.w * position.w, 0.0);
    vec3 way = position.w > 0.0 ? away * inversesqrt(square) : direction.xyz;
    float inCone = smoothstep(direction.w, mix(direction.w, 1.0, 0.3), dot(way, direction.xyz));
    return falling(n, way, normal, unshaded) * (near * near * inCone);
}

// Written out, since a software driver reads the list far quicker at places that it knows beforehand.
vec3 lights(vec3 normal, float unshaded) {
#define LAMP(n) lamp(n, normal, unshaded)
    vec3 sum = sun(0, normal, unshaded) + sun(1, normal, unshaded) + sun(2, normal, unshaded);
#if LAMPS > 0
    sum += LAMP(3) + LAMP(4) + LAMP(5);
#endif
#if LAMPS > 3
    sum += LAMP(6) + LAMP(7) + LAMP(8) + LAMP(9) + LAMP(10);
#endif
#if LAMPS > 8
    sum += LAMP(11) + LAMP(12) + LAMP(13) + LAMP(14) + LAMP(15) + LAMP(16) + LAMP(17) + LAMP(18);
#endif
    return sum;
}

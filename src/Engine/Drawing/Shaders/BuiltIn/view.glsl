// What every program knows: the camera, and the object that is being drawn.
// Positions are counted from the eye, so that they stay exact far away from the world's middle.
layout(std140) uniform View {
    mat4 _ViewProjection;
    mat4 _View;
    mat4 _Shadows[4]; // to each cascade of the shadow, the nearest first
    vec4 _Eye;      // w: strength of shadows, 0 for none
    vec4 _Size;     // width, height, and their inverse
    vec4 _Range;    // nearest and farthest distance, seconds of game time, 1 without perspective
    vec4 _Ambient;  // a: how far the edges of shadows are blurred, in pixels of their texture
    vec4 _FogColor; // a: 0 without fog
    vec4 _FogRange; // where linear fog begins and is full, the density of other fog
    vec4 _ShadowLamp; // the point light that casts shadows; w: its range
};

uniform mat4 _Placement;
uniform vec4 _MainTexOffset;

#version 330 core
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 inAtlas;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 core;
layout(location = 4) in vec4 style;
layout(location = 5) in float bias;
uniform mat4 Projection;
out vec2 InAtlas;
out vec4 Color;
flat out vec4 Core;
flat out vec4 Style;
out float Distance;

void main() {
    InAtlas = inAtlas;
    Color = color;
    Core = core;
    Style = style;
    Distance = -position.z - bias;
    gl_Position = Projection * vec4(position, 1.0);
    // The bias changes what hides the particle, not where it shows.
    vec4 nearer = Projection * vec4(position.xy, position.z + bias, 1.0);
    if (nearer.z > -nearer.w) gl_Position.z = nearer.z / nearer.w * gl_Position.w;
}

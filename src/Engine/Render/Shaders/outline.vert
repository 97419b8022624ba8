// The part blown up by some pixels, so that a rim shows around it.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;

uniform vec4 Part[3];
uniform mat4 WorldToClip;
uniform vec2 Rim;

void main()
{
    vec4 local = vec4(position, 1.0);
    vec4 point = WorldToClip * vec4(dot(Part[0], local), dot(Part[1], local), dot(Part[2], local), 1.0);
    vec4 away = WorldToClip * vec4(dot(Part[0].xyz, normal.xyz), dot(Part[1].xyz, normal.xyz), dot(Part[2].xyz, normal.xyz), 0.0);
    vec2 side = away.xy / Rim;
    point.xy += side * inversesqrt(max(dot(side, side), 1e-20)) * Rim * point.w;
    gl_Position = point;
}

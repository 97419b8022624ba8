// One part of a model. Part holds the rows of its placement in the world, then by how much of the depth others may lie behind it and cover it.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec2 uv;

uniform vec4 Part[4];
uniform mat4 WorldToClip;

// The same part drawn by another material must meet the same depth.
invariant gl_Position;
out vec3 worldNormal;
out vec3 worldPoint;
out vec4 meshColour;
out vec2 at;

void main()
{
    vec4 local = vec4(position, 1.0);
    worldPoint = vec3(dot(Part[0], local), dot(Part[1], local), dot(Part[2], local));
    gl_Position = WorldToClip * vec4(worldPoint, 1.0);
    gl_Position.z += Part[3].x * gl_Position.w;

    // Dividing by the squared scale keeps normals upright on stretched parts.
    vec3 stretch = Part[0].xyz * Part[0].xyz + Part[1].xyz * Part[1].xyz + Part[2].xyz * Part[2].xyz;
    vec3 upright = normal.xyz / max(stretch, vec3(1e-20));
    worldNormal = vec3(dot(Part[0].xyz, upright), dot(Part[1].xyz, upright), dot(Part[2].xyz, upright));
    worldNormal = normalize(worldNormal);
    meshColour = colour;
    at = uv;
}

// Darkens seams and hollows: points with nearer neighbours get less light. What it gives is multiplied with the picture.
uniform sampler2D Depth;
uniform vec4 Range;      // near, far, world size of the radius at distance 1, 1 for parallel rays
uniform float Radius;    // pixels
uniform float Strength;
out vec4 light;

const vec2 Turn = vec2(-0.885, 0.811); // the golden angle, and a fifth farther out

float depthAt(vec2 pixel)
{
    return texelFetch(Depth, clamp(ivec2(pixel), ivec2(0), textureSize(Depth, 0) - 1), 0).r;
}

// How much nearer a neighbour lies; what stands far in front casts little on what is behind.
float nearer(float by)
{
    return by > 6.0 ? 0.35 : clamp(by, -1.0, 1.0);
}

void main()
{
    vec2 pixel = gl_FragCoord.xy;
    float depth = depthAt(pixel);

    // Small steps in depth times this are steps in the world, so that neighbours need no division.
    float here = Range.w > 0.5 ? 1.0 : Range.x * Range.y / (Range.y - depth * (Range.y - Range.x));
    float scale = 0.9 * (Range.y - Range.x) / Range.z * (Range.w > 0.5 ? 1.0 : here / (Range.x * Range.y));
    vec2 step = Radius * vec2(0.34, 0.10);
    float sum = 0.0;
    for (int i = 0; i < 6; i++)
    {
        // Neighbours on opposite sides together: a slope cancels out, a seam or a hollow stays.
        float one = nearer((depth - depthAt(pixel + step)) * scale);
        float other = nearer((depth - depthAt(pixel - step)) * scale);
        sum += clamp(one + other - 0.3, 0.0, 1.0);
        step = vec2(Turn.x * step.x - Turn.y * step.y, Turn.y * step.x + Turn.x * step.y);
    }

    light = vec4(vec3(1.0 - Strength * sum), 1.0);
}

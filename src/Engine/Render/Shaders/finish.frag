// Darkens seams and hollows: points with nearer neighbours get less light.
uniform sampler2D Picture;
uniform sampler2D Depth;
uniform vec2 Pixel;
uniform vec4 Range;      // near, far, world size of the radius at distance 1, 1 for parallel rays
uniform float Radius;    // pixels
uniform float Strength;
in vec2 at;
out vec4 picture;

float far(vec2 where)
{
    float d = texture(Depth, where).r;
    return Range.w > 0.5 ? mix(Range.x, Range.y, d) : Range.x * Range.y / (Range.y - d * (Range.y - Range.x));
}

// How much nearer a neighbour lies; what stands far in front casts little on what is behind.
float nearer(float here, vec2 step, float scale)
{
    float by = (here - far(at + step * Pixel * Radius)) * scale;
    return by > 6.0 ? 0.35 : clamp(by, -1.0, 1.0);
}

// Neighbours on opposite sides together: a slope cancels out, a seam or a hollow stays.
float hollow(float here, vec2 step, float scale)
{
    return clamp(nearer(here, step, scale) + nearer(here, -step, scale) - 0.03, 0.0, 1.0);
}

void main()
{
    picture = texture(Picture, at);
    float depth = texture(Depth, at).r;
    if (depth >= 1.0) return;
    float here = far(at);
    float scale = 0.9 / (Range.z * (Range.w > 0.5 ? 1.0 : here));
    float sum = hollow(here, vec2(0.34, 0.10), scale) + hollow(here, vec2(-0.20, 0.46), scale)
        + hollow(here, vec2(0.60, -0.35), scale) + hollow(here, vec2(0.15, 0.80), scale)
        + hollow(here, vec2(0.90, 0.40), scale) + hollow(here, vec2(-0.75, 0.72), scale);
    picture.rgb *= 1.0 - Strength * sum;
}

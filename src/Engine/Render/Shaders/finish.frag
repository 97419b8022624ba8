// Darkens seams and hollows: points with nearer neighbours get less light.
uniform sampler2D Picture;
uniform sampler2D Depth;
uniform vec2 Pixel;
uniform vec4 Range;      // near, far, world size of the radius at distance 1, 1 for parallel rays
uniform float Radius;    // pixels
in vec2 at;
out vec4 picture;

float far(vec2 where)
{
    float d = texture(Depth, where).r;
    return Range.w > 0.5 ? mix(Range.x, Range.y, d) : Range.x * Range.y / (Range.y - d * (Range.y - Range.x));
}

float hidden(float here, vec2 step, float scale)
{
    float nearer = (here - far(at + step * Pixel * Radius)) * scale;
    return clamp(nearer - 0.06, 0.0, 1.0) * (nearer < 6.0 ? 1.0 : 0.35);
}

void main()
{
    picture = texture(Picture, at);
    float depth = texture(Depth, at).r;
    if (depth >= 1.0) return;
    float here = far(at);
    float scale = 1.8 / (Range.z * (Range.w > 0.5 ? 1.0 : here));
    float sum = hidden(here, vec2(0.34, 0.0), scale) + hidden(here, vec2(-0.50, 0.46), scale)
        + hidden(here, vec2(0.09, -1.02), scale) + hidden(here, vec2(0.21, 0.27), scale)
        + hidden(here, vec2(-0.67, -0.12), scale) + hidden(here, vec2(0.86, -0.55), scale)
        + hidden(here, vec2(-0.09, 0.33), scale) + hidden(here, vec2(-0.31, -0.60), scale)
        + hidden(here, vec2(0.99, 0.25), scale) + hidden(here, vec2(-0.29, 0.18), scale)
        + hidden(here, vec2(0.29, -0.61), scale) + hidden(here, vec2(0.25, 0.99), scale);
    picture.rgb *= 1.0 - 0.06 * sum;
}

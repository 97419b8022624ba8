// The farthest depth in each tile of eight by eight pixels.
uniform sampler2D Depth;
out float farthest;

void main()
{
    ivec2 corner = ivec2(gl_FragCoord.xy) * 8;
    ivec2 last = textureSize(Depth, 0) - 1;
    farthest = 0.0;
    for (int y = 0; y < 8; y++)
    {
        for (int x = 0; x < 8; x++)
        {
            farthest = max(farthest, texelFetch(Depth, min(corner + ivec2(x, y), last), 0).r);
        }
    }
}

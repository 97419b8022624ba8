// The picture as it is, pixel by pixel.
void main()
{
    picture = texelFetch(Picture, ivec2(at * vec2(textureSize(Picture, 0))), 0);
}

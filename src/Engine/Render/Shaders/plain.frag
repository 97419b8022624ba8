void main()
{
    picture = texture(Picture, at);
}

void main()
{
    float shown = smoothstep(at.x - 0.05, at.x, _TransitionProgress * 1.05);
    picture = texture(Picture, at) * shown;
}

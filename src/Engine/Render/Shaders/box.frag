void main()
{
    vec2 away = abs(at - 0.5) * 2.0;
    picture = max(away.x, away.y) <= _TransitionProgress ? texture(Picture, at) : vec4(0.0);
}

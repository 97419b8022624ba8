void main()
{
    // Comes in from the left.
    vec2 from = vec2(at.x + 1.0 - _TransitionProgress, at.y);
    picture = from.x <= 1.0 ? texture(Picture, from) : vec4(0.0);
}

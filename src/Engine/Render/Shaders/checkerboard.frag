void main()
{
    vec2 cell = at * vec2(8.0, 6.0);
    float late = mod(floor(cell.x) + floor(cell.y), 2.0);
    float shown = clamp(_TransitionProgress * 2.0 - late, 0.0, 1.0);
    picture = fract(cell.x) <= shown && shown > 0.0 ? texture(Picture, at) : vec4(0.0);
}

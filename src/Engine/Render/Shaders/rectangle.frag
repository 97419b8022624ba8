// Copies a rectangle of the source into one of the target: left, bottom, width, height as fractions.
uniform vec4 _SourceRect;
uniform vec4 _DestRect;

void main()
{
    vec2 inside = (vec2(at.x, 1.0 - at.y) - _DestRect.xy) / _DestRect.zw;
    if (any(lessThan(inside, vec2(0.0))) || any(greaterThan(inside, vec2(1.0)))) discard;
    vec2 from = _SourceRect.xy + inside * _SourceRect.zw;
    picture = texture(Picture, vec2(from.x, 1.0 - from.y));
}

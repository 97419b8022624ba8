// The figure that is being drawn over the screen: 2 an arrow, 3 an ellipse, 4 a rectangle.
uniform float _isShow;
uniform float _offsetX;
uniform float _offsetY;
uniform float _deg;
uniform float _expendSize;
uniform float _imageSize;
uniform float _A;
uniform float _B;
uniform float _size;
uniform vec4 _Color;

float toSegment(vec2 p, vec2 a, vec2 b)
{
    vec2 way = b - a;
    return distance(p, a + way * clamp(dot(p - a, way) / max(dot(way, way), 1e-6), 0.0, 1.0));
}

float toArrow(vec2 p, vec2 screen)
{
    float angle = radians(-_deg);
    vec2 ahead = vec2(cos(angle), sin(angle));
    vec2 side = vec2(-ahead.y, ahead.x);
    vec2 start = vec2(_offsetX, _offsetY) * screen;
    vec2 tip = start + ahead * _expendSize * screen.x / max(_imageSize, 1.0);
    float head = 6.0 * _size + 12.0;
    float barbs = min(toSegment(p, tip, tip - head * (ahead + 0.6 * side)), toSegment(p, tip, tip - head * (ahead - 0.6 * side)));
    return min(toSegment(p, start, tip), barbs) - _size;
}

float toEllipse(vec2 p)
{
    vec2 radii = max(vec2(_A, _B), vec2(1.0));
    vec2 q = (p - vec2(_offsetX, _offsetY)) / radii;
    float way = length(q);
    return abs(way * (way - 1.0) / max(length(q / radii), 1e-6)) - _size / 2.0;
}

float toRectangle(vec2 p)
{
    vec2 first = vec2(_offsetX, _offsetY), second = vec2(_A, _B);
    vec2 away = abs(p - (first + second) / 2.0) - abs(second - first) / 2.0;
    return abs(length(max(away, 0.0)) + min(max(away.x, away.y), 0.0)) - _size / 2.0;
}

void main()
{
    vec2 screen = vec2(textureSize(Picture, 0));
    vec2 p = vec2(at.x, 1.0 - at.y) * screen;
    int figure = int(_isShow + 0.5);
    float away = figure == 2 ? toArrow(p, screen) : figure == 3 ? toEllipse(p) : figure == 4 ? toRectangle(p) : 1.0;
    float ink = _Color.a * clamp(0.5 - away, 0.0, 1.0);
    picture = texture(Picture, at) * (1.0 - ink) + vec4(_Color.rgb, 1.0) * ink;
}

// Strokes and ribbons keep their colour whatever the light.
uniform sampler2D _MainTex;
uniform vec4 _Color;

void main()
{
    picture = _Color * meshColour * texture(_MainTex, vec2(at.x, 1.0 - at.y));
    if (picture.a < 0.02)
    {
        discard; // empty parts of a picture would still cast shadows
    }
}

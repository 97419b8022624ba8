// Colours the surface below it where the mask is bright. A mask of several colours brings them along.
uniform sampler2D _MainTex;
uniform vec4 _Color;

void main()
{
    vec4 mask = texture(_MainTex, vec2(at.x, 1.0 - at.y));
    float bright = max(mask.r, max(mask.g, mask.b));
    vec3 colour = _Color.rgb * mask.rgb / max(bright, 0.001);
    picture = vec4(lit(colour, facingNormal(), 0.3), _Color.a * bright * mask.a);
}

// Colours the surface below it where the mask is bright.
uniform sampler2D _MainTex;
uniform vec4 _Color;

void main()
{
    vec4 mask = texture(_MainTex, vec2(at.x, 1.0 - at.y));
    float share = max(mask.r, max(mask.g, mask.b)) * mask.a;
    picture = vec4(lit(_Color.rgb, facingNormal(), 0.3), _Color.a * share);
}

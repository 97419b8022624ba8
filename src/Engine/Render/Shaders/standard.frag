uniform vec4 _Color;
uniform float _Glossiness;
#ifdef TEXTURE
uniform sampler2D _MainTex;
#endif
#ifdef CLIPPED
uniform vec4 _PlanePos;
uniform vec4 _PlaneNormal;
#endif
#ifdef FIBRES
uniform vec4 _TendonColor;

// Like a sine from turn to turn, and far cheaper where the processor draws.
float wave(float turns)
{
    float x = 2.0 * fract(turns) - 1.0;
    return -4.0 * x * (1.0 - abs(x));
}

// Fine lines along the muscle, ragged where flesh passes into tendon.
vec3 fibres()
{
    float apart = fwidth(at.y);
    float near = clamp(1.4 - 2.0 * apart, 0.0, 1.0);
    float line = near * 0.5 * (wave(at.y + 0.318 * wave(at.y * 0.27)) + wave(at.y * 1.8 + at.x * 1.114 + 0.159));
    line += clamp(1.4 - 9.0 * apart, 0.0, 1.0) * 0.45 * wave(at.y * 4.7 + line + at.x * 1.7); // fine strands, seen from near
    float tendon = 1.0 - smoothstep(0.3, 0.75, meshColour.a + 0.075 * line);
    return mix(_Color.rgb * (1.0 + 0.09 * line), _TendonColor.rgb * (1.0 + 0.03 * line), tendon);
}
#endif

void main()
{
#ifdef CLIPPED
    if (dot(worldPoint - _PlanePos.xyz, _PlaneNormal.xyz) > 0.0) discard;
#endif
    vec4 colour = _Color;
#ifdef FIBRES
    colour.rgb = fibres();
#else
    colour *= meshColour;
#endif
#ifdef TEXTURE
    colour *= texture(_MainTex, vec2(at.x, 1.0 - at.y));
#endif
#ifdef CUTOUT
    if (colour.a < 0.5) discard;
#endif
    vec3 n = facingNormal();
    float alpha = colour.a;
#ifdef SEE_THROUGH
    // Thin shells look denser where they turn away.
    float away = 1.0 - abs(dot(n, ToEye));
    alpha = min(1.0, alpha * (1.0 + 1.5 * away * away));
#endif
    picture = vec4(lit(colour.rgb, n, _Glossiness), alpha);
}

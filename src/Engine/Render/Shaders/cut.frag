// The face of a cut, with a grain that catches the light.
uniform sampler2D _MainTex;
uniform sampler2D _BumpMap;
uniform float _BumpScale;
uniform float _Gloss;
uniform vec4 _Specular;
uniform vec4 _Color;

vec3 grained(vec3 n, vec2 place)
{
    if (textureSize(_BumpMap, 0).x <= 1) return n;
    vec3 bump = texture(_BumpMap, place).xyz * 2.0 - 1.0;
    vec3 px = dFdx(worldPoint), py = dFdy(worldPoint);
    vec2 ux = dFdx(place), uy = dFdy(place);
    vec3 along = cross(py, n) * ux.x + cross(n, px) * uy.x;
    vec3 up = cross(py, n) * ux.y + cross(n, px) * uy.y;
    float size = inversesqrt(max(max(dot(along, along), dot(up, up)), 1e-20));
    return normalize(n + _BumpScale * size * (bump.x * along + bump.y * up));
}

void main()
{
    vec2 place = vec2(at.x, 1.0 - at.y);
    vec3 colour = _Color.rgb * meshColour.rgb * texture(_MainTex, place).rgb;
    float gloss = min(_Gloss, 1.0) * max(_Specular.r, max(_Specular.g, _Specular.b));
    picture = vec4(lit(colour, grained(facingNormal(), place), gloss), 1.0);
}

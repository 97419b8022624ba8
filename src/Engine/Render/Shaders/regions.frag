// Skin parted into regions: the mask paints each region in a flat colour of its own, its key. Black belongs to none.
uniform sampler2D _MainTex;
uniform sampler2D _MaskTex;
uniform vec4 _ChooseColor;
uniform vec4 _ResponseColor;
uniform vec4 _SelectedColor;
uniform vec4 _AnsweredColor;
uniform float _Brightness;

float marks(vec4 key, vec3 region)
{
    return key.a > 0.0 && distance(key.rgb, region) < 0.02 ? 1.0 : 0.0;
}

void main()
{
    vec2 place = vec2(at.x, 1.0 - at.y);
    vec3 region = texture(_MaskTex, place).rgb;
    vec3 colour = mix(texture(_MainTex, place).rgb * meshColour.rgb, region, region == vec3(0.0) ? 0.0 : 0.45);
    colour = mix(colour, vec3(0.01, 0.76, 0.38), 0.75 * marks(_AnsweredColor, region));
    colour = mix(colour, vec3(1.0, 0.26, 0.26), 0.75 * marks(_ResponseColor, region));
    colour = mix(colour, vec3(1.0, 0.52, 0.07), 0.75 * marks(_SelectedColor, region));
    colour = mix(colour, vec3(0.0, 0.58, 0.90), 0.80 * marks(_ChooseColor, region));
    picture = vec4(lit(colour * _Brightness, facingNormal(), 0.3), 1.0);
}

// A dressed figure: up to ten masks blend in the places that are at work.
uniform sampler2D _MainTex;
uniform vec4 _Color;
uniform float _BlendAmount;
uniform sampler2D _mask_1;
uniform sampler2D _mask_2;
uniform sampler2D _mask_3;
uniform sampler2D _mask_4;
uniform sampler2D _mask_5;
uniform sampler2D _mask_6;
uniform sampler2D _mask_7;
uniform sampler2D _mask_8;
uniform sampler2D _mask_9;
uniform sampler2D _mask_10;

void main()
{
    vec2 place = vec2(at.x, 1.0 - at.y);
    vec4 colour = _Color * meshColour * texture(_MainTex, place);
    float work = 0.0;
    if (_BlendAmount > 0.0)
    {
        work = max(work, texture(_mask_1, place).r);
        work = max(work, texture(_mask_2, place).r);
        work = max(work, texture(_mask_3, place).r);
        work = max(work, texture(_mask_4, place).r);
        work = max(work, texture(_mask_5, place).r);
        work = max(work, texture(_mask_6, place).r);
        work = max(work, texture(_mask_7, place).r);
        work = max(work, texture(_mask_8, place).r);
        work = max(work, texture(_mask_9, place).r);
        work = max(work, texture(_mask_10, place).r);
    }

    colour.rgb = mix(colour.rgb, vec3(1.0, 0.52, 0.07), 0.85 * work * _BlendAmount);
    picture = vec4(lit(colour.rgb, facingNormal(), 0.3), 1.0);
}

uniform sampler2D _MaskTex;

void main()
{
    float shown = smoothstep(at.x - 0.05, at.x, _TransitionProgress * 1.05);
    picture = mix(texture(_MaskTex, at), texture(Picture, at), shown);
}

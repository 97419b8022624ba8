uniform sampler2D _MaskTex;

void main()
{
    picture = mix(texture(_MaskTex, at), texture(Picture, at), _TransitionProgress);
}

uniform sampler2D _MaskTex;

void main()
{
    vec2 cell = floor(at * vec2(120.0, 90.0));
    float turn = fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453);
    picture = turn < _TransitionProgress || _TransitionProgress >= 1.0 ? texture(Picture, at) : texture(_MaskTex, at);
}

uniform sampler2D Picture;
in vec2 at;
out vec4 picture;

void main()
{
    picture = texture(Picture, at);
}

uniform vec4 Rimmed;
out vec4 picture;

void main()
{
    picture = Rimmed;
}

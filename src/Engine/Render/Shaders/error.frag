void main()
{
    picture = vec4(lit(vec3(1.0, 0.0, 1.0), facingNormal(), 0.0), 1.0);
}

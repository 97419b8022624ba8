// One triangle over the whole target. Kept pictures have their top row first, buffers and the window the lowest;
// between the two the rows change places.
out vec2 at;

void main()
{
    vec2 corner = vec2((gl_VertexID & 1) * 2, (gl_VertexID >> 1) * 2);
#ifdef SAME_ROWS
    at = corner;
#else
    at = vec2(corner.x, 1.0 - corner.y);
#endif
    gl_Position = vec4(corner * 2.0 - 1.0, 0.0, 1.0);
}

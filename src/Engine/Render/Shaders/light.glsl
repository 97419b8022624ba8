// Soft light from above, gentle fill from the other side, a quiet shine.
uniform vec3 ToEye;
uniform vec3 Key;
uniform vec3 Fill;
uniform vec3 Shine;
uniform vec3 LightColour;

in vec3 worldNormal;
in vec3 worldPoint;
in vec4 meshColour;
in vec2 at;
out vec4 picture;

vec3 facingNormal()
{
    vec3 n = normalize(worldNormal);
    return gl_FrontFacing ? n : -n;
}

vec3 lit(vec3 colour, vec3 n, float gloss)
{
    float key = max(dot(n, Key), 0.0);
    float fill = max(dot(n, Fill), 0.0);
    float shine = max(dot(n, Shine), 0.0);
    shine *= shine;
    shine *= shine;
    shine *= shine;
    shine *= shine;
    shine *= shine;
    float light = 0.36 + 0.10 * n.y + 0.86 * key + 0.26 * fill;
    light *= 0.7 + 0.3 * dot(n, ToEye);
    return sqrt(min((colour * colour * light + 0.2 * gloss * shine) * LightColour, vec3(1.0)));
}

/*
 * Holds two settable floats as a class, so assignment shares one instance.
 */
namespace Kelto.Module;

public sealed class vector2
{
    public float x { get; set; }

    public float y { get; set; }
}

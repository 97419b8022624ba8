using System.Numerics;

namespace Kelto.Module;

/// <summary>A vector as the stored view and camera texts write it.</summary>
public class vector3
{
    public vector3()
    {
    }

    public vector3(Vector3 from) => (x, y, z) = (from.X, from.Y, from.Z);

    public float x { get; set; }

    public float y { get; set; }

    public float z { get; set; }
}

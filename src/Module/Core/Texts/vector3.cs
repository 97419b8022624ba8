using System.Numerics;
using System.Text.Json.Serialization;

namespace Kelto.Module;

/// <summary>A vector as the stored view and camera texts write it.</summary>
public class vector3
{
    public vector3()
    {
    }

    public vector3(Vector3 from) => (x, y, z) = (from.X, from.Y, from.Z);

    [JsonConverter(typeof(StoredNumber))]
    public float x { get; set; }

    [JsonConverter(typeof(StoredNumber))]
    public float y { get; set; }

    [JsonConverter(typeof(StoredNumber))]
    public float z { get; set; }
}

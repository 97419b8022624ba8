using System.Numerics;

namespace Kelto.Module;

/// <summary>Four fingers that have spread or closed.</summary>
public sealed class MultifingersPosition
{
    public bool Larger { get; set; }

    public List<Vector3> PositionList { get; set; } = [];
}

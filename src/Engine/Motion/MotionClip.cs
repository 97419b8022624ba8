using System.Numerics;

namespace Kelto.Engine;

/// <summary>A recorded movement. It names objects by their paths below the one that plays it, "" for that one itself.</summary>
public sealed class MotionClip
{
    public string Name { get; set; } = "";

    /// <summary>Seconds.</summary>
    public float Length { get; set; }

    public MotionCurve[] Curves { get; set; } = [];
}

public enum MotionPart
{
    Position,
    Rotation,
    Scale,
}

/// <summary>How one part of an object's placement changes over time.</summary>
public sealed record MotionCurve(string Path, MotionPart Part, float[] Times, Vector4[] Values)
{
    /// <summary>Jumps from value to value instead of moving between them.</summary>
    public bool IsStepped { get; init; }
}

using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The floor, or a flat side of a thing that stands on it, on which something can rest.</summary>
/// <param name="Normal">Away from the thing.</param>
/// <param name="Height">How far it lies from the origin along the normal, in millimetres.</param>
/// <param name="From">Where it begins: along z if it is level, else upwards.</param>
/// <param name="To">Where it ends.</param>
public sealed record Face(Vector3 Normal, float Height, float From, float To)
{
    public static Face Floor { get; } = new(Vector3.UnitY, 0, float.MinValue, float.MaxValue);

    /// <summary>Whether a note means the floor, the nearest upper side of a thing, or the nearest upright one.</summary>
    public static bool IsName(string on) => on is "floor" or "top" or "wall";

    public bool IsLevel => Normal.Y > 0;

    /// <summary>The upper side of a block, its front and its back.</summary>
    public static IEnumerable<Face> Of(Block block) =>
    [
        new(Vector3.UnitY, block.High.Y, block.Low.Z, block.High.Z),
        new(-Vector3.UnitZ, -block.Low.Z, block.Low.Y, block.High.Y),
        new(Vector3.UnitZ, block.High.Z, block.Low.Y, block.High.Y),
    ];

    public float Above(Vector3 point) => Vector3.Dot(point, Normal) - Height;

    /// <summary>The point on it below another one.</summary>
    public Vector3 Below(Vector3 point) => point - (Normal * Above(point));

    /// <param name="above">How far the point may lie above it.</param>
    /// <param name="below">How far below it, since the film isn't exact.</param>
    /// <param name="beside">How far outside its ends.</param>
    public bool IsNear(Vector3 point, float above, float below, float beside)
    {
        float along = IsLevel ? point.Z : point.Y;
        return Above(point) < above && Above(point) > -below && along > From - beside && along < To + beside;
    }
}

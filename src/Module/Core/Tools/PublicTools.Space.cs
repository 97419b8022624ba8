using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Screen, pages and model space.</summary>
public static partial class PublicTools
{
    /// <summary>A position turned by angles in degrees: about z, then x, then y.</summary>
    public static Vector3 GetWorldPosition(Vector3 position, Vector3 eulerDegrees) =>
        Vector3.Transform(position, Angles.FromEuler(eulerDegrees));

    public static void SetFrame(bool high)
    {
    }
}

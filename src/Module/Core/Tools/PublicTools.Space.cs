using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Screen, pages and model space.</summary>
public static partial class PublicTools
{
    /// <summary>1, or 1.2 on screens narrower than 9 to 16.</summary>
    public static float GetFguiResScale()
    {
        float aspect = (float)World.Current.Screen.Width / World.Current.Screen.Height;
        return aspect > 0.57f || MathF.Abs(aspect - 0.5625f) <= 0.02f ? 1 : 1.2f;
    }

    /// <summary>A position turned by angles in degrees: about z, then x, then y.</summary>
    public static Vector3 GetWorldPosition(Vector3 position, Vector3 eulerDegrees) =>
        Vector3.Transform(position, Angles.FromEuler(eulerDegrees));

    public static void SetFrame(bool high)
    {
    }
}

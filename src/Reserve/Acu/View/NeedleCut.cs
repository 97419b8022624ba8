using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Cuts the body along a needle, so that one sees where it ends.</summary>
public static class NeedleCut
{
    /// <summary>Wider than any body.</summary>
    private const float HalfWidth = 2;

    /// <summary>The cut begins so far outside the skin.</summary>
    private const float Outside = 0.2f;

    /// <param name="point">In a practice nothing is cut.</param>
    /// <param name="offset">Half of how thick the slab is that finds the parts, in hundredths.</param>
    /// <param name="needle">For the log only.</param>
    /// <param name="sphere">The needle's acupoint.</param>
    /// <param name="direction">The way of the needle into the body.</param>
    public static void PrepareAndTriggerAutoCutting(
        this ACUPointInfo point, float offset, SceneObject needle, SceneObject sphere, Vector3 direction)
    {
        if (direction == Vector3.Zero)
        {
            kelto_log.error_log(needle.Name + ":找不到进针方向,请确认球和针的中心点是否重叠");
        }
        else if (point is not ACUPointPracticeInfo)
        {
            SceneManagement.instance.getCurrentScene()?.SendMessageInScene(
                FunctionID.ModelView_Anatomy, FunctionID.Cut, SceneMessageCMD.AutoCut, Along(sphere.Place, direction, offset), false);
        }
    }

    /// <summary>The needle lies in the cut, which stands upright on the sphere's own axis.</summary>
    internal static CutData Along(Place sphere, Vector3 direction, float offset)
    {
        Vector3 inward = Vector3.Normalize(direction);
        Vector3 axis = MathF.Abs(Vector3.Dot(inward, sphere.Up)) > 0.999f ? sphere.Forward : sphere.Up;
        Vector3 across = Vector3.Normalize(Vector3.Cross(inward, axis)) * HalfWidth;
        Vector3 start = sphere.Position - (inward * Outside);
        return new CutData(start + across, start - across, inward, 2 * offset);
    }
}

using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A controller of an older view takes all taps on its models for as long as it needs them.</summary>
internal sealed class OlderTaps(string name, Action<Vector3> tap)
{
    private static EventExeQueue<Vector3, object?> Taps => EventController.Instance.oneClickEventQueue;

    /// <summary>The object under a finger; none beside the model.</summary>
    public static SceneObject? Under(Vector3 point) =>
        Camera.Main is { } camera ? FingerPick.Under(camera, point, ModelMoves.LayersSeenBy(camera)) : null;

    public void Take(bool isUse)
    {
        Taps.removeFilter(name);
        Taps.removeController(name, tap);
        if (isUse)
        {
            Taps.addController(name, tap, WINDOWS_MODE.IN_MODEL_WIN);
            Taps.addFilter(name);
        }
    }
}

using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Glides the model of an older view to a point. Gestures wait meanwhile, since both move the same node.</summary>
internal static class OlderFocus
{
    private const float Seconds = 0.9f;
    private const float Depth = -4.5f;

    private sealed class Running
    {
        public Tween? Move { get; set; }
    }

    private static Running Current => World.Current.Single<Running>();

    /// <summary>The point lies among the parts, however these are moved and turned now.</summary>
    public static void GoTo(Vector3 point)
    {
        if (TouchController.root is not { Children: [var moved, ..] } root)
        {
            return;
        }

        Stop();
        TouchController.instance.SetModelOperator(false);
        Vector3 way = root.Place.Position - moved.Place.ToWorld(point);
        Current.Move = Tween.Move(root.Place, way with { Z = Depth }, Seconds).Then(GiveBack);
    }

    /// <summary>Something else places the model.</summary>
    public static void Stop()
    {
        if (Current.Move is { IsDone: false } move)
        {
            move.Kill();
            GiveBack();
        }
    }

    private static void GiveBack()
    {
        Current.Move = null;
        TouchController.instance.SetModelOperator(true);
    }
}

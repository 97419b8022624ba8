using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Turns the model about its middle until the user takes it in hand.</summary>
internal sealed class LoopRotationAnimation(BaseModelView view)
{
    private const float DegreesPerSecond = 30;

    private bool mustStop;

    /// <summary>The callback runs at the end, or at once when there is nothing to turn.</summary>
    public void Execute(Action completed)
    {
        mustStop = false;
        if (view.ModelOperatorHandle?.newSceneObject.Get<ModelRoom>() is { } owner && Centre() is { } centre)
        {
            owner.Run(Turn(owner.Place, centre, completed));
        }
        else
        {
            completed();
        }
    }

    public void Stop() => mustStop = true;

    private IEnumerator Turn(Place node, Vector3 centre, Action completed)
    {
        while (!mustStop)
        {
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, DegreesPerSecond * World.Current.Clock.FrameTime * MathF.PI / 180);
            node.Position = centre + Vector3.Transform(node.Position - centre, turn);
            node.Rotation = turn * node.Rotation;
            World.Current.Frame.MustDraw = true;
            yield return null;
        }

        completed();
    }

    /// <summary>The middle of what is shown.</summary>
    private Vector3? Centre()
    {
        Vector3[] middles = [.. view.CurrentModelData.Values
            .Where(static part => !part.IsGone && part.isActive)
            .Select(static part => part.Object.Get<MeshRenderer>())
            .OfType<MeshRenderer>()
            .Select(static renderer => renderer.WorldBox.Centre)];
        return middles.Length == 0 ? null : middles.Aggregate(Vector3.Zero, static (sum, middle) => sum + middle) / middles.Length;
    }
}

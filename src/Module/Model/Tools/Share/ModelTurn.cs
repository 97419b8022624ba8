using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Turns a model about its middle for a while; at the end it stands as before.</summary>
public sealed class ModelTurn : IDisposable
{
    private readonly Place? node;
    private readonly PlaceValues before;
    private readonly Vector3 middle;

    public ModelTurn(BaseModelView view)
    {
        node = view.ModelOperatorHandle?.newSceneObject.Place;
        before = node?.LocalValues ?? default;
        Vector3[] places = view is AnatomyModelView body
            ? [.. body.CurrentModelData.Values.Where(part => !part.IsGone && part.Object.IsOnInTree).Select(part => part.Place.Position)]
            : [];
        middle = places.Length > 0 ? places.Aggregate(Vector3.Add) / places.Length : node?.Position ?? default;
    }

    /// <summary>Degrees about the axes of the screen, counted from the pose at the start.</summary>
    public void Show(Vector3 degrees)
    {
        if (node is null || node.Object.IsGone)
        {
            return;
        }

        node.LocalValues = before;
        node.TurnAround(middle, Vector3.UnitY, degrees.Y);
        node.TurnAround(middle, Vector3.UnitX, degrees.X);
    }

    public void Dispose() => Show(default);
}

using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Brings models to the middle of the view.</summary>
public static partial class PublicTools
{
    private const float ViewDepth = -4.5f;

    /// <summary>Moves the parts so that their middle is at the root, and sets the root's own pose anew where asked.</summary>
    public static void fitModel(SceneObject parent, bool isChangeScale, bool isChangePostaion, bool isChangeRotation, bool isOverTurn)
    {
        Place root = parent.Place;
        PlaceValues before = root.LocalValues;
        root.LocalValues = new PlaceValues(Vector3.Zero, Quaternion.Identity, Vector3.One);
        MeshRenderer[] parts = [.. parent.AllBelow<MeshRenderer>(alsoOff: true)];
        Vector3 middle = parts.Aggregate(Vector3.Zero, (sum, part) => sum + part.WorldBox.Centre) / Math.Max(1, parts.Length);
        foreach (SceneObject child in parent.Children)
        {
            child.Place.Position -= middle;
        }

        root.LocalValues = new PlaceValues(
            isChangePostaion ? Vector3.Zero : before.Position,
            isOverTurn ? Angles.FromEuler(new Vector3(0, 180, 0)) : isChangeRotation ? before.Rotation : Quaternion.Identity,
            isChangeScale ? Vector3.One : before.Scale);
    }

    /// <summary>Shows some parts of the older view in the middle.</summary>
    public static void AutoSetCamera(IReadOnlyList<SceneObject> models)
    {
        Vector3 centre = CalculateCamera(models);
        if (TouchController.root is { Children: [var moved, ..] })
        {
            moved.Place.LocalPosition -= centre;
        }

        TouchController.instance.SetChangeRotateCenter(false, null);
    }

    /// <summary>The middle of some parts as the view is turned now; one part alone is where it is.</summary>
    public static Vector3 CalculateCamera(IReadOnlyList<SceneObject> models)
    {
        if (models.Count == 1)
        {
            return models[0].Place.Position;
        }

        Quaternion turn = Quaternion.Identity;
        if (TouchController.root is { Children: [var moved, ..] } root)
        {
            root.Place.LocalScale = Vector3.One;
            root.Place.Position = new Vector3(0, 0, ViewDepth);
            moved.Place.LocalPosition = Vector3.Zero;
            turn = moved.Place.Rotation;
        }

        Box all = models.Select(StoredPlace).Aggregate(Box.Empty, (box, place) => box.With(place));
        Vector3 centre = Vector3.Transform(all.Centre, turn);
        kelto_log.kelto_write_log(centre);
        return centre;
    }

    /// <summary>Rows hold places of the other handedness.</summary>
    private static Vector3 StoredPlace(SceneObject model) =>
        SubmodelDefined.GetInstance().GetDefByName(model.Name)?.position is { Length: > 0 } stored
            ? Parse(stored) * new Vector3(-1, 1, 1)
            : model.Place.LocalPosition;
}

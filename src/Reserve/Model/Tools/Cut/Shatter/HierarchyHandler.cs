using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Keeps a tree together when one of its objects is split: the nearest piece stays below the parent, the others stand alone,
/// and each child goes with the piece next to it. The object must tell of its splits.
/// In the program the pieces of a part stand in the view's own list.
/// </summary>
public sealed class HierarchyHandler : Component
{
    private SceneObject? parent;
    private SceneObject[] children = [];

    public bool attachPieceToParent { get; set; } = true;

    public float maxPieceToParentDistance { get; set; } = 1;

    public bool attachChildrenToPieces { get; set; } = true;

    public float maxChildToPieceDistance { get; set; } = 1;

    /// <summary>None when every piece is too far away.</summary>
    public static SceneObject? FindClosestPiece(SceneObject thing, IEnumerable<SceneObject> pieces, float maxDistance) => pieces
        .Select(piece => (piece, Away: Vector3.Distance(CentreOf(piece), CentreOf(thing))))
        .Where(found => found.Away < maxDistance)
        .OrderBy(found => found.Away)
        .FirstOrDefault().piece;

    protected override void Receive(string message, object? value)
    {
        if (message == "PreSplit")
        {
            parent = Object.Parent;
            children = [.. Object.Children.Where(child => child.Get<CullFaceVectorMono>() is null)];
            Array.ForEach(children, child => child.SetParent(null));
        }
        else if (message == "PostSplit" && value is SceneObject[] pieces)
        {
            Join(pieces);
        }
    }

    private static Vector3 CentreOf(SceneObject thing) =>
        thing.Get<MeshHolder>()?.Mesh is { } mesh ? thing.Place.ToWorld(mesh.Bounds.Centre) : thing.Place.Position;

    private void Join(SceneObject[] pieces)
    {
        SceneObject? kept = attachPieceToParent && parent.Alive() is { } above
            ? FindClosestPiece(above, pieces, maxPieceToParentDistance)
            : null;
        foreach (SceneObject piece in pieces)
        {
            piece.SetParent(piece == kept ? parent : null);
        }

        foreach (SceneObject child in children.Where(child => attachChildrenToPieces && !child.IsGone))
        {
            if (FindClosestPiece(child, pieces, maxChildToPieceDistance) is { } piece)
            {
                child.SetParent(piece);
            }
        }
    }
}

using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The side of a model on which some parts show best.</summary>
/// <param name="Turn">How the model stands then.</param>
/// <param name="IsCovered">Hardly anything of it shows on any side.</param>
internal sealed record SeenSide(Quaternion Turn, bool IsCovered)
{
    private const int RaysEachWay = 6;

    /// <summary>How much of them has to show.</summary>
    private const float Enough = 0.4f;
    private const float Covered = 0.1f;

    /// <summary>Farther than any body reaches, in its own metres.</summary>
    private const float Away = 3;

    /// <summary>Half turns and quarter turns; the front comes first, since people know the body from there.</summary>
    private static readonly float[] sides = [0, 180, 90, 270];

    /// <param name="names">The parts.</param>
    /// <param name="view">Its model.</param>
    /// <param name="front">How the model shows its front.</param>
    public static SeenSide? Of(IReadOnlyCollection<string> names, AnatomyModelView view, Quaternion front)
    {
        Place node = view.ModelOperatorHandle!.newSceneObject.Place;
        Box box = World.Current.Single<RaySpace>().Colliders.Where(shape => names.Contains(shape.Object.Name) && shape.Object.IsOnInTree)
            .Aggregate(Box.Empty, static (all, shape) => all.With(shape.WorldBox));
        if (box.IsEmpty || Camera.Main is not { } camera)
        {
            return null;
        }

        (Quaternion Turn, float Share, float Near) best = (front, 0, 0);
        foreach (float side in sides)
        {
            Quaternion turn = front * Angles.FromEuler(0, side, 0);
            Quaternion toNow = node.Rotation * Quaternion.Inverse(turn);
            Vector3 Now(Vector3 direction) => Vector3.Transform(direction, toNow);
            (float share, float near) = ShareSeen(names, view, box, Now(camera.Place.Forward), Now(camera.Place.Right), Now(camera.Place.Up), node.Scale.Y * Away);
            best = near > best.Near ? (turn, share, near) : best;
            if (best.Share >= Enough)
            {
                break;
            }
        }

        return new SeenSide(best.Turn, best.Share < Covered);
    }

    /// <summary>Of the rays that meet them, how many meet nothing before; and how near to the surface they lie, the less covered the nearer to 1.</summary>
    private static (float Share, float Near) ShareSeen(IReadOnlyCollection<string> names, AnatomyModelView view, Box box, Vector3 forward, Vector3 right, Vector3 up, float away)
    {
        float Half(Vector3 way) => Vector3.Dot(Vector3.Abs(way), box.Size) / 2;
        (int met, int seen, float near) = (0, 0, 0);
        for (int ray = 0; ray < RaysEachWay * RaysEachWay; ray++)
        {
            float Share(int at) => ((at + 0.5f) / RaysEachWay * 2) - 1;
            Vector3 to = box.Centre + (right * Half(right) * Share(ray % RaysEachWay)) + (up * Half(up) * Share(ray / RaysEachWay));
            string[] hits =
            [
                .. RaySpace.All(new Ray(to - (forward * away), forward)).Select(hit => hit.Object.Name)
                    .Where(hit => names.Contains(hit) || view.GetModelByName(hit) is not null), // what a template brings besides is about to go
            ];
            if (Array.FindIndex(hits, names.Contains) is >= 0 and var before)
            {
                met++;
                seen += before == 0 ? 1 : 0;
                near += 1f / (1 + before);
            }
        }

        return met == 0 ? default : ((float)seen / met, near / met);
    }
}

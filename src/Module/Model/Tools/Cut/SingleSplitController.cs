/*
 * Cuts one part at a time: Touched gives the part hit by the first ray of the line that meets one,
 * or nothing, and Cut slices the first part in Lit.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Cuts the first part that the line passes over.</summary>
public sealed class SingleSplitController : BaseCut
{
    internal override IEnumerable<Model> Touched(CutLine line)
    {
        foreach (Ray ray in line.Rays())
        {
            if (View is { } view && RaySpace.Nearest(ray, out RayHit hit, layerMask: ModelMoves.LayersSeenBy(line.Camera))
                && PartOf(hit.Object, view) is { } part)
            {
                return [part];
            }
        }

        return [];
    }

    internal override IEnumerator Cut(Plane plane, bool keepsPositive)
    {
        if (View is { } view && Lit.FirstOrDefault() is { } part)
        {
            // The part is already held in a local, so the step below doesn't depend on what Lit
            // holds after this call.
            LetGo();
            yield return Cut(new CutStep(view, plane, keepsPositive), [part.PartName]);
        }
    }
}

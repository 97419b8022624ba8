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
        if (View is not { } view || Lit.FirstOrDefault() is not { } part)
        {
            yield break;
        }

        LetGo();
        var step = new CutStep(view, plane, keepsPositive);
        step.Cut(part.PartName);
        step.End();
    }
}

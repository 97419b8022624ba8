using System.Numerics;

namespace Kelto.Content.Modelling;

public enum Operation
{
    /// <summary>Joins the shape to what is there.</summary>
    Add,

    /// <summary>Takes it away.</summary>
    Cut,

    /// <summary>Keeps only what lies in it.</summary>
    Keep,

    /// <summary>Presses a furrow into the surface where the shape meets it, as deep as the blend and as wide to both sides.</summary>
    Press,
}

/// <param name="IsMirrored">Acts on both halves of the body at once.</param>
/// <param name="IsSoft">Blends without a visible edge where the blending begins.</param>
public sealed record SolidStep(Operation Operation, Shape Shape, float Blend = 0, bool IsMirrored = false, bool IsSoft = false);

/// <summary>Shapes joined and cut in their order, blended into each other.</summary>
public sealed class Solid : Shape
{
    /// <summary>Soft blends reach farther, so that they fill as much.</summary>
    private const float SoftReach = 1.5f;

    /// <summary>What a blend draws near may itself have been drawn near by an earlier one.</summary>
    private const float Chain = 1.5f;

    /// <summary>Farther from the surface than any furrow is deep.</summary>
    private const float FurrowReach = 8;

    /// <summary>How far above the surface they end, so that distances there stay true.</summary>
    private const float Above = 2;
    private readonly SolidStep[] steps;
    private readonly Folds folds;
    private readonly Furrows? furrows;

    public Solid(IEnumerable<SolidStep> steps, Folds folds = default, Furrows? furrows = null)
    {
        this.steps = [.. steps];
        (this.folds, this.furrows) = (folds, furrows);
        (Low, High) = Measure(this.steps);
        bool hasEnd = float.IsFinite((High - Low).Length());
        Centre = hasEnd ? (Low + High) / 2 : Vector3.Zero;
        Reach = hasEnd ? (High - Low).Length() / 2 : float.PositiveInfinity;
    }

    private Solid(Solid whole, SolidStep[] steps, Furrows? furrows)
    {
        this.steps = steps;
        (folds, this.furrows) = (whole.folds, furrows);
        (Low, High, Centre, Reach) = (whole.Low, whole.High, whole.Centre, whole.Reach);
    }

    /// <summary>The corners of a box around all that was added.</summary>
    public Vector3 Low { get; }

    public Vector3 High { get; }

    /// <summary>Without the cuts by other solids: who needs all of them together would only lose time with their gaps.</summary>
    public Solid WithoutGaps() => new(steps.Where(step => step.Operation != Operation.Cut || step.Shape is not (Solid or Grown)), folds, furrows);

    /// <summary>The same steps, done softly on both halves of something that is there already.</summary>
    public Solid Over(Shape ground) => new(
        steps.Prepend(new SolidStep(Operation.Add, ground)).Select(step => step with { IsMirrored = true, IsSoft = true, Blend = step.Blend * SoftReach }), folds);

    public override float At(Vector3 point)
    {
        float distance = float.MaxValue / 4;
        Vector3 folded = point with { X = MathF.Abs(point.X) };
        foreach (SolidStep step in steps)
        {
            Vector3 at = step.IsMirrored ? folded : point;
            if (Matters(step, at, distance))
            {
                distance = Apply(step, step.Shape.At(at), distance);
            }
        }

        return distance + folds.At(point, distance)
            + (furrows is null || distance is < -FurrowReach or > Above ? 0 : furrows.At(point) * MathF.Min(1, 1 - (distance / Above)));
    }

    public override Shape Near(Vector3 point, float radius, float most)
    {
        Vector3 folded = point with { X = MathF.Abs(point.X) };
        float slack = 1.3f * radius;
        most += furrows is null ? 0 : FurrowReach; // what is deep inside now may be the ground of a furrow
        float limit = most;
        var kept = new List<SolidStep>(steps.Length);

        // From the last step back: what lies beyond the limit counts only if a later blend can still draw it near.
        for (int i = steps.Length - 1; i >= 0; i--)
        {
            SolidStep step = steps[i];
            Vector3 at = step.IsMirrored ? folded : point;
            float farthest = MathF.Max(limit, most + (Chain * step.Blend));
            bool mayMatter = Vector3.Distance(at, step.Shape.Centre) - step.Shape.Reach - slack <= farthest;
            if (step.Operation == Operation.Keep || (mayMatter && step.Shape.At(at) - slack <= farthest))
            {
                limit = farthest;
                Shape near = step.Shape.Near(at, radius, farthest);
                kept.Add(near == step.Shape ? step : step with { Shape = near });
            }
        }

        kept.Reverse();
        return furrows is null && kept.SequenceEqual(steps, ReferenceEqualityComparer.Instance) ? this
            : new Solid(this, [.. kept], furrows?.Near(point, radius));
    }

    /// <summary>False when the shape is too far away to change the distance.</summary>
    private static bool Matters(SolidStep step, Vector3 at, float distance)
    {
        float least = Vector3.Distance(at, step.Shape.Centre) - step.Shape.Reach;
        return step.Operation switch
        {
            Operation.Add => least <= distance + step.Blend,
            Operation.Cut => least <= step.Blend - distance,
            Operation.Press => least <= step.Blend,
            _ => true,
        };
    }

    private static float Apply(SolidStep step, float here, float distance) => step.Operation switch
    {
        Operation.Add => Joined(step, distance, here),
        Operation.Cut => -Joined(step, -distance, here),
        Operation.Press => distance + (step.Blend * Furrow(here / step.Blend)),
        _ => -Joined(step, -distance, -here),
    };

    private static float Furrow(float away)
    {
        float share = Math.Clamp(1 - away, 0, 1);
        return share * share * (3 - (2 * share));
    }

    private static float Joined(SolidStep step, float a, float b) => step.IsSoft ? SoftBlend(a, b, step.Blend) : Blend(a, b, step.Blend);

    private static (Vector3 Low, Vector3 High) Measure(SolidStep[] steps)
    {
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        foreach (SolidStep step in steps)
        {
            (Vector3 from, Vector3 to) = step.Shape is Solid solid
                ? (solid.Low, solid.High)
                : (step.Shape.Centre - new Vector3(step.Shape.Reach), step.Shape.Centre + new Vector3(step.Shape.Reach));
            from.X = step.IsMirrored ? MathF.Min(from.X, -to.X) : from.X;
            if (step.Operation == Operation.Add)
            {
                low = Vector3.Min(low, from);
                high = Vector3.Max(high, to);
            }
            else if (step.Operation == Operation.Keep && float.IsFinite(step.Shape.Reach))
            {
                low = Vector3.Max(low, from);
                high = Vector3.Min(high, to);
            }
        }

        return (low, high);
    }
}

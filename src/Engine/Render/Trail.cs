/*
 * Draws a fading line behind its object. LateTick, which runs after the frame's other movement,
 * drops steps that are too old, notes the current place, and hands the rest, oldest first, to the
 * Line on the same object.
 */
using System.Numerics;

namespace Kelto.Engine;

/// <summary>A line that follows its object and fades by itself.</summary>
[InTemplates]
public sealed class Trail : Component
{
    private const float SmallestStep = 0.001f;
    private readonly List<(Vector3 Point, double Time)> steps = [];

    /// <summary>How long a spot stays.</summary>
    public float Seconds { get; set; } = 0.5f;

    public float Width { get; set; } = 0.02f;

    public Colour Colour { get; set; } = Colour.White;

    public void Clear() => steps.Clear();

    protected internal override void SwitchedOn() => Clear();

    protected internal override void SwitchedOff() => Clear();

    protected internal override void LateTick()
    {
        double now = World.Clock.GameTime;
        steps.RemoveAll(step => now - step.Time > Seconds);
        Vector3 here = Place.Position;
        // An object at rest adds nothing until its last step has expired; then the empty list
        // takes one in, so the line gets at least one point.
        if (steps.Count == 0 || Vector3.Distance(steps[^1].Point, here) > SmallestStep)
        {
            steps.Add((here, now));
        }

        Line line = Object.GetOrAdd<Line>();
        (line.StartWidth, line.EndWidth) = (0, Width);
        (line.StartColour, line.EndColour) = (Colour with { A = 0 }, Colour);
        line.SetPoints(steps.Select(step => step.Point));
    }
}

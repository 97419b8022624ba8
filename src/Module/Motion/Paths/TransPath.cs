/*
 * Treats a row of scene objects as a polyline and turns a progress from 0 to 1 into a point on it.
 * Segments pairs each corner with the next, and the lengths and positions are computed afresh at
 * each call, so moved corners count at once.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A line of objects along which another one is sent.</summary>
[InTemplates]
public sealed class TransPath : Component
{
    private const float Seconds = 13;
    private MoveAlongPath? map;

    /// <summary>The corners in their order.</summary>
    public List<SceneObject> pathNodes { get; set; } = [];

    public SceneObject? target { get; set; }

    public List<(SceneObject From, SceneObject To)> Segments => [.. pathNodes.Zip(pathNodes.Skip(1))];

    public List<float> SegmentsLengths => [.. Segments.Select(part => Vector3.Distance(part.From.Place.Position, part.To.Place.Position))];

    public float TotalLength => SegmentsLengths.Sum();

    /// <summary>A share of the line's length; what rounding leaves over is the last corner.</summary>
    public Vector3 GetPosition(float progress)
    {
        float way = Math.Clamp(progress, 0, 1) * TotalLength;
        foreach (((SceneObject from, SceneObject to), float length) in Segments.Zip(SegmentsLengths))
        {
            // Skipping zero lengths avoids a division by zero. With lengths 3 and 4, progress 0.5
            // gives way 3.5; the first part takes 3 and the point lies 0.5 / 4 along the second.
            if (length > 0 && way <= length)
            {
                return Vector3.Lerp(from.Place.Position, to.Place.Position, way / length);
            }

            way -= length;
        }

        return pathNodes.LastOrDefault()?.Place.Position ?? Vector3.Zero;
    }

    public void TestMoveAlongPath() => Begin()?.StartPath();

    public void TestReverse() => Begin()?.StartRevertPath();

    public void testKill() => map?.Finish();

    public void Pause() => map?.Pause();

    private MoveAlongPath? Begin()
    {
        // The earlier move ends before its reference is overwritten.
        map?.Finish();
        return map = target.Alive() is { } thing ? new MoveAlongPath(this, thing, Seconds) : null;
    }
}

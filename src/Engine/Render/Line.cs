/*
 * Keeps points in world space and turns them into a mesh strip with two corners for each point.
 * Setting points only marks the strip stale; TurnTo decides whether it still fits the given camera
 * and otherwise has Build refill the arrays through Put. There is one mesh for all cameras, so it
 * faces the one last passed to TurnTo.
 */
using System.Numerics;

namespace Kelto.Engine;

/// <summary>A ribbon through points of the world that always turns its flat side to the camera.</summary>
[InTemplates]
public sealed class Line : MeshRenderer
{
    private readonly List<Vector3> points = [];
    private readonly Mesh ribbon = new() { Name = "Line" };
    private bool isStale = true;
    private Vector3 seenFrom;
    private int placeVersion;

    public Line() => Material = new Material("Kelto/Line");

    public override Mesh Mesh => ribbon;

    public int PointCount => points.Count;

    /// <summary>In world units, times the multiplier.</summary>
    public float StartWidth { get; set; } = 1;

    public float EndWidth { get; set; } = 1;

    public float WidthMultiplier { get; set; } = 1;

    public Colour StartColour { get; set; } = Colour.White;

    public Colour EndColour { get; set; } = Colour.White;

    public Vector3 GetPoint(int index) => points[index];

    /// <summary>Sets a point; missing ones before it appear at the same spot.</summary>
    public void SetPoint(int index, Vector3 point)
    {
        // With one point held, index 3 adds three copies, at 1, 2 and 3.
        while (points.Count <= index)
        {
            points.Add(point);
        }

        points[index] = point;
        isStale = true;
    }

    public void SetPoints(IEnumerable<Vector3> all)
    {
        points.Clear();
        points.AddRange(all);
        isStale = true;
    }

    /// <summary>Builds the ribbon anew where points or viewer have moved.</summary>
    internal void TurnTo(Camera camera)
    {
        // An orthographic view has the same direction everywhere, so only turning such a camera
        // matters, not moving it.
        Vector3 eye = camera.IsOrthographic ? camera.Place.Forward : camera.Place.Position;
        // The corners are stored in local space, so a moved object needs new ones to keep the
        // ribbon at its world points.
        if (isStale || eye != seenFrom || placeVersion != Place.Version)
        {
            placeVersion = Place.Version;
            isStale = false;
            seenFrom = eye;
            Build(point => camera.IsOrthographic ? -camera.Place.Forward : camera.Place.Position - point);
        }
    }

    private void Build(Func<Vector3, Vector3> toEye)
    {
        // A single point has no direction; zero also empties the arrays and skips the division by
        // count - 1.
        int count = points.Count < 2 ? 0 : points.Count;
        (ribbon.Positions, ribbon.Normals) = (new Vector3[count * 2], new Vector3[count * 2]);
        (ribbon.Uvs, ribbon.Colours) = (new Vector2[count * 2], new uint[count * 2]);
        ribbon.Triangles = new int[Math.Max(0, count - 1) * 6];
        for (int i = 0; i < count; i++)
        {
            float along = i / (count - 1f);
            // Inner points take the direction between both neighbours, which smooths bends; the
            // ends have only one neighbour.
            Vector3 ahead = points[Math.Min(i + 1, count - 1)] - points[Math.Max(i - 1, 0)];
            Vector3 eye = toEye(points[i]);
            Vector3 side = Vector3.Cross(ahead, eye);
            // Half the width goes to either side. The lower limit avoids dividing by zero where
            // the ribbon points straight at the eye.
            side *= float.Lerp(StartWidth, EndWidth, along) * WidthMultiplier / (2 * MathF.Max(side.Length(), 1e-12f));
            Put(2 * i, points[i] - side, eye, new Vector2(along, 0));
            Put((2 * i) + 1, points[i] + side, eye, new Vector2(along, 1));
            if (i > 0)
            {
                int a = 2 * i;
                // For i = 1 this gives 0, 2, 1 and 1, 2, 3.
                new[] { a - 2, a, a - 1, a - 1, a, a + 1 }.CopyTo(ribbon.Triangles, (i - 1) * 6);
            }
        }

        // Raises the mesh's version and drops its old bounds.
        ribbon.Changed();
    }

    private void Put(int corner, Vector3 point, Vector3 eye, Vector2 uv)
    {
        ribbon.Positions[corner] = Place.ToLocal(point);
        ribbon.Normals[corner] = Vector3.Normalize(eye);
        ribbon.Uvs[corner] = uv;
        ribbon.Colours[corner] = Colour.Between(StartColour, EndColour, uv.X).Packed;
    }
}

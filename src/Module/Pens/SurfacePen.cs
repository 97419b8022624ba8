using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Draws on the model itself: ribbons just above its surface that move with it.</summary>
internal sealed class SurfacePen(ISurfaceHand hand) : IPen
{
    private const float PixelsBetweenRays = 2;
    private const float LongestStep = 0.03f;
    private const float SteepestSlope = 2;
    private const float RadiusUnits = 5; // makes a middle stroke as wide as a finger on a body of metres

    private readonly List<DrawingRecord> strokes = [];
    private readonly List<HitPoitInof> points = [];
    private Vector3? lastPosition;
    private int serialNo;
    private int touchNo;
    private int adjustNo;
    private int drawNo;
    private int DrawingNum;
    private SurfaceRibbon? ribbon;

    public IReadOnlyList<DrawingRecord> Strokes => strokes;

    /// <summary>Only so many strokes are kept; the oldest goes.</summary>
    public void BeginDraw(Vector3 position)
    {
        points.Clear();
        if (strokes.Count > hand.MostStrokes)
        {
            Remove(strokes[0]);
        }
    }

    public void InDrawing(Vector3 position, Vector3 delta)
    {
        GetPoints(position);
        adjustPoints();
        DrawMeshByCollider();
    }

    public void EndDraw(Vector3 position)
    {
        touchNo += 10;
        lastPosition = null;
        ribbon = null;
        hand.Drawn(points);
    }

    public void Undo()
    {
        if (strokes.Count > 0)
        {
            Remove(strokes[^1]);
        }
    }

    public void SetVisible(bool isVisible)
    {
        foreach (SceneObject part in strokes.SelectMany(stroke => stroke.meshList).Where(part => part.Alive() is not null))
        {
            part.IsOn = isVisible;
        }
    }

    public void Clear() => strokes.ToList().ForEach(Remove);

    private void Remove(DrawingRecord stroke)
    {
        stroke.meshList.ForEach(part => part.Alive()?.Destroy());
        strokes.Remove(stroke);
    }

    /// <summary>Casts a ray for each few pixels that the finger has moved.</summary>
    private void GetPoints(Vector3 position)
    {
        if (lastPosition is not { } last)
        {
            serialNo = touchNo = adjustNo = drawNo = 0;
            points.Clear();
            ribbon = null;
            DrawingNum++;
            if (Sample(position))
            {
                (serialNo, touchNo, lastPosition) = (serialNo + 1, touchNo + 1, position);
            }

            return;
        }

        float way = Vector2.Distance(new(last.X, last.Y), new(position.X, position.Y));
        if (way < PixelsBetweenRays)
        {
            return;
        }

        int count = (int)(way / PixelsBetweenRays);
        for (int i = 1; i <= count; i++)
        {
            Sample(Vector3.Lerp(last, position, (float)i / count));
            serialNo++;
        }

        (lastPosition, touchNo) = (position, touchNo + 1);
    }

    private bool Sample(Vector3 at)
    {
        // The orientation figure stands unseen in the body's place.
        Camera camera = Camera.Main!;
        if (!RaySpace.Nearest(camera.RayThrough(new Vector2(at.X, at.Y)), out RayHit hit, layerMask: ModelMoves.LayersSeenBy(camera)))
        {
            return false;
        }

        if (hit.Object.Tag is not ("RightMenu" or "BG"))
        {
            points.Add(new HitPoitInof
            {
                drawingNum = DrawingNum,
                SerNo = serialNo,
                touchNo = touchNo,
                objectName = hit.Object.Name,
                screenPosition = at,
                hitPosition = hit.Point,
                normal = hit.Normal,
                distance = hit.Distance,
                delta_dis = points.Count > 0 ? MathF.Abs(hit.Distance - points[^1].distance) : 0,
            });
        }

        return true;
    }

    /// <summary>Marks points that lie far behind one of their neighbours. The newest waits for its successor.</summary>
    private void adjustPoints()
    {
        for (; adjustNo < points.Count - 1; adjustNo++)
        {
            if (adjustNo > 0)
            {
                HitPoitInof point = points[adjustNo];
                bool isBehind = point.hitPosition.Z > points[adjustNo - 1].hitPosition.Z;
                point.abnormalPoint = isBehind && (IsSteep(point, points[adjustNo - 1]) || IsSteep(point, points[adjustNo + 1]));
            }
        }
    }

    private static bool IsSteep(HitPoitInof point, HitPoitInof other)
    {
        Vector3 step = point.hitPosition - other.hitPosition;
        float across = new Vector2(step.X, step.Y).Length();
        return across != 0 && MathF.Abs(step.Z) / across > SteepestSlope;
    }

    private void DrawMeshByCollider()
    {
        for (; drawNo < points.Count - 1; drawNo++)
        {
            HitPoitInof point = points[drawNo];
            bool hasGap = drawNo > 0
                && (point.SerNo != points[drawNo - 1].SerNo + 1
                    || Vector3.Distance(point.hitPosition, points[drawNo - 1].hitPosition) > LongestStep);
            if (hasGap || point.abnormalPoint)
            {
                ribbon = null;
            }

            if (ribbon is { IsFull: true } full)
            {
                ribbon = StartRibbon();
                ribbon.ContinueFrom(full);
            }

            if (!point.abnormalPoint)
            {
                (ribbon ??= StartRibbon()).Add(point.hitPosition, point.normal);
            }
        }
    }

    private SurfaceRibbon StartRibbon()
    {
        SceneObject node = hand.Model;
        var part = new SceneObject("Ribbon", node);
        if (strokes.Find(stroke => stroke.num == DrawingNum) is not { } record)
        {
            strokes.Add(record = new DrawingRecord(DrawingNum));
        }

        record.meshList.Add(part);
        return new SurfaceRibbon(part, hand.CurrentColour, hand.RibbonRadius / RadiusUnits * node.Place.LocalScale.Y);
    }
}

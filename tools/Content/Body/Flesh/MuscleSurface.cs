using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Wraps a muscle's sheet in rings of points. Each point is the end of a ray from the sheet, which stops at the
/// muscle's thickness, at what lies deeper, or half way to a neighbour; so muscles meet without a gap. Where two meet,
/// flesh fills the furrow between them.
/// </summary>
public sealed class MuscleSurface
{
    /// <summary>Flesh fills what a ball of so many half thicknesses can't reach, but grows by one at most.</summary>
    private const float Ball = 1.6f;
    private const float SmallestBall = 2.5f;
    private const float LargestBall = 22;
    private const int BallSteps = 10;
    private const float Thin = 1.7f;

    /// <summary>What has so much room on all sides is no furrow but the gap between two limbs, as in the armpit.</summary>
    private const float BetweenLimbs = 6;

    /// <summary>Ends nearer than this hold on the bone, those farther than the other don't.</summary>
    private const float NearBone = 5;
    private const float FarFromBone = 9;
    private const float Depth = 0.8f;
    private const float BeforeEnd = 0.35f;

    /// <summary>Where a corner is searched around its even place, in half turns.</summary>
    private static readonly float[] corners = [0, -0.08f, 0.08f, -0.16f, 0.16f, -0.22f, 0.22f];
    private readonly MuscleSheet sheet;
    private readonly MuscleSheet[] neighbours;
    private readonly Lattice bed;
    private readonly Lattice ground;
    private readonly Lattice bones;
    private readonly float far;
    private readonly float midline;
    private readonly float shareFrom;
    private readonly float shareTo;
    private readonly Vector3[,] normals;
    private readonly int first;
    private readonly int width;
    private readonly int ring;

    /// <summary>Points on each round edge.</summary>
    private readonly int edge;
    private readonly Vector3[,] points;
    private Vector3 lastNormal;

    /// <param name="sheet">The muscle.</param>
    /// <param name="neighbours">Muscles of the same stage that may touch it.</param>
    /// <param name="bed">Distances to all that lies deeper.</param>
    /// <param name="ground">The same with all muscles of the stage.</param>
    /// <param name="bones">Distances to the bones alone.</param>
    /// <param name="far">The greatest distance that the grids know.</param>
    /// <param name="isPair">False for a muscle that crosses the midline.</param>
    /// <param name="isWhole">Takes the whole sheet, even where the muscle is only a piece of it.</param>
    public MuscleSurface(MuscleSheet sheet, MuscleSheet[] neighbours, Lattice bed, Lattice ground, Lattice bones, float far, bool isPair, bool isWhole = false)
    {
        (this.sheet, this.neighbours, this.bed, this.ground, this.bones, this.far) = (sheet, neighbours, bed, ground, bones, far);
        midline = isPair ? 0.3f : -3; // halves that meet reach into each other, so that no seam shows
        Muscle muscle = sheet.Muscle;
        (shareFrom, shareTo) = isWhole ? (0, 1) : (muscle.ShareFrom, muscle.ShareTo);
        first = (int)MathF.Round(shareFrom * sheet.Across);
        width = (int)MathF.Round(shareTo * sheet.Across) - first;
        edge = muscle.Belly > Thin ? 3 : 2;
        ring = muscle.IsRound
            ? PointsAround(muscle.Belly)
            : (2 * (width + 1)) + (2 * edge);
        points = new Vector3[sheet.Along + 1, ring];
        normals = muscle.IsRound ? new Vector3[0, 0] : SheetNormals.Of(sheet);
    }

    private static int PointsAround(float belly) => belly switch { > 8 => 14, > 6 => 12, > 3 => 10, > 2 => 8, _ => 6 };

    public Surface Make(bool isMuscle)
    {
        for (int i = 0; i <= sheet.Along; i++)
        {
            for (int k = 0; k < ring; k++)
            {
                points[i, k] = sheet.Muscle.IsRound ? RoundPoint(i, k) : FlatPoint(i, k);
            }

            FlattenCuts(i);
        }

        SmoothAlong();
        SmoothAlong();
        if (sheet.Muscle.BeginsOnBone)
        {
            Sink(0, 1);
            Sink(1, BeforeEnd);
        }

        if (sheet.Muscle.EndsOnBone)
        {
            Sink(sheet.Along, 1);
            Sink(sheet.Along - 1, BeforeEnd);
        }

        return Build(isMuscle);
    }

    private Vector3 RoundPoint(int i, int k)
    {
        Vector3 along = Surface.Direction(sheet.Points[Math.Min(i + 1, sheet.Along), 0] - sheet.Points[Math.Max(i - 1, 0), 0]);
        if (i == 0 && k == 0)
        {
            lastNormal = Vector3.Cross(along, MathF.Abs(along.Z) < 0.8f ? Vector3.UnitZ : Vector3.UnitX);
        }

        lastNormal = Vector3.Normalize(lastNormal - (along * Vector3.Dot(lastNormal, along)));
        (float sin, float cos) = MathF.SinCos(k * MathF.Tau / ring);
        Vector3 way = (lastNormal * cos) + (Vector3.Cross(along, lastNormal) * sin);
        return RayEnd(sheet.Points[i, 0], way, sheet.Thickness[i, 0]);
    }

    /// <summary>The ring runs over the upper side, round the far edge, back below, and round the near edge.</summary>
    private Vector3 FlatPoint(int i, int k)
    {
        (int j, float turn) = PlaceInRing(k);
        int column = j + first;
        Vector3 along = sheet.Points[Math.Min(i + 1, sheet.Along), j] - sheet.Points[Math.Max(i - 1, 0), j];
        along = along.Length() < 1e-3f ? Vector3.UnitY : Vector3.Normalize(along);
        Vector3 across = sheet.Points[i, Math.Min(column + 1, sheet.Across)] - sheet.Points[i, Math.Max(column - 1, 0)];
        across -= along * Vector3.Dot(across, along);
        if (across.Length() < 1e-3f)
        {
            across = Vector3.Cross(along, lastNormal == default ? Vector3.UnitZ : lastNormal);
        }

        across = Vector3.Normalize(across);
        Vector3 normal = normals[i, column] != default ? normals[i, column] : Vector3.Cross(along, across);
        lastNormal = normal;
        Vector3 start = NearestFree(i, j);
        float most = sheet.Thickness[i, column];
        return turn is 0 or 1 ? RayEnd(start, turn == 0 ? normal : -normal, most)
            : turn is 0.5f or 1.5f ? RayEnd(start, turn < 1 ? across : -across, most)
            : Corner(start, normal, across, turn, most);
    }

    /// <summary>The outermost point around a turn, so that an edge between neighbours is sharp and a free one round.</summary>
    private Vector3 Corner(Vector3 start, Vector3 normal, Vector3 across, float turn, float most)
    {
        Vector3 Way(float at) => (normal * MathF.Cos(at * MathF.PI)) + (across * MathF.Sin(at * MathF.PI));
        Vector3 outward = Way(turn);
        Vector3[] ends = [.. corners.Select(aside => RayEnd(start, Way(turn + aside), most))];
        float farthest = ends.Max(end => Vector3.Dot(end - start, outward));
        Vector3 sum = default;
        float weights = 0;
        foreach (Vector3 end in ends)
        {
            // The mean of those that come near, so that the edge doesn't jump from one way to the other.
            float weight = MathF.Exp(2 * (Vector3.Dot(end - start, outward) - farthest));
            sum += end * weight;
            weights += weight;
        }

        return sum / weights;
    }

    /// <summary>The column of the sheet, and the share of a half turn from the upper side.</summary>
    private (int Column, float Turn) PlaceInRing(int k)
    {
        if (k <= width)
        {
            return (k, 0);
        }

        if (k <= width + edge)
        {
            return (width, (k - width) / (float)(edge + 1));
        }

        int below = (2 * width) + edge + 1;
        return k <= below ? (below - k, 1) : (0, 1 + ((k - below) / (float)(edge + 1)));
    }

    /// <summary>
    /// Where the sheet lies in foreign ground, rays start from the nearest own point of the cross line. If that is far off the
    /// sheet stays, thin and hidden, since it would fold.
    /// </summary>
    private Vector3 NearestFree(int i, int j)
    {
        Vector3 start = sheet.Points[i, j + first];
        float most = (2 * sheet.Thickness[i, j + first]) + 2;
        if (Foreign(start) <= 0)
        {
            return start;
        }

        int step = j * 2 > width ? -1 : 1;
        Vector3 foreign = start;
        for (int at = j + step; at >= 0 && at <= width && Vector3.Distance(start, foreign) < most; at += step)
        {
            Vector3 own = sheet.Points[i, at + first];
            if (Foreign(own) > 0)
            {
                foreign = own;
                continue;
            }

            for (int halving = 0; halving < 6; halving++)
            {
                Vector3 middle = (foreign + own) / 2;
                (foreign, own) = Foreign(middle) > 0 ? (middle, own) : (foreign, middle);
            }

            return Vector3.Distance(start, own) < most ? own : start;
        }

        return start;
    }

    private Vector3 RayEnd(Vector3 start, Vector3 way, float most)
    {
        if (Foreign(start) > 0)
        {
            return start + (way * MathF.Min(0.5f, most));
        }

        float step = MathF.Max(most / 8, 0.4f);
        float ball = Math.Clamp(Ball * most, SmallestBall, LargestBall);
        float farthest = 2 * most;
        bool Ends(float at) => Foreign(start + (way * at)) > 0 || (at > most && !IsFilled(start + (way * at), ball));
        for (float far = 0; far < farthest;)
        {
            float before = far;
            far = far < most ? MathF.Min(far + step, most) : far + step;
            if (!Ends(far))
            {
                continue;
            }

            for (int halving = 0; halving < 5; halving++)
            {
                float middle = (before + far) / 2;
                (before, far) = Ends(middle) ? (before, middle) : (middle, far);
            }

            return start + (way * MathF.Max(before, 0.3f));
        }

        return start + (way * (ground.At(start + (way * farthest), far) > BetweenLimbs ? most : farthest));
    }

    /// <summary>
    /// Whether a point lies in a furrow or hollow that a ball from outside doesn't reach. The ball is sought uphill, where
    /// there is the most room.
    /// </summary>
    private bool IsFilled(Vector3 point, float ball)
    {
        Vector3 at = point;
        for (int step = 0; step < BallSteps; step++)
        {
            float room = ground.At(at, far);
            if (room >= 0.98f * ball)
            {
                return Vector3.Distance(at, point) > room;
            }

            at += ground.Slope(at, 3, far) * MathF.Max(1, ball - room);
        }

        return true;
    }

    /// <summary>Above zero where the point belongs to something else.</summary>
    private float Foreign(Vector3 point)
    {
        if (point.X < midline)
        {
            return 1;
        }

        float most = -bed.At(point, far);
        if (most > 0)
        {
            return most;
        }

        float own = sheet.Field.At(point, 1000);
        foreach (MuscleSheet neighbour in neighbours)
        {
            if (neighbour.MayTouch(point))
            {
                most = MathF.Max(most, ((own - neighbour.Field.At(point, 1000)) / 2) + 0.15f);
            }
        }

        return most;
    }

    /// <summary>Pieces of one sheet end flat where they were cut from their sibling.</summary>
    private void FlattenCuts(int i)
    {
        int below = (2 * width) + edge + 1;
        for (int k = 1; k <= edge && !sheet.Muscle.IsRound; k++)
        {
            float share = k / (float)(edge + 1);
            if (shareTo < 1)
            {
                points[i, width + k] = Vector3.Lerp(points[i, width], points[i, width + edge + 1], share);
            }

            if (shareFrom > 0)
            {
                points[i, below + k] = Vector3.Lerp(points[i, below], points[i, 0], share);
            }
        }
    }

    private void SmoothAlong()
    {
        var before = (Vector3[,])points.Clone();
        for (int i = 1; i < sheet.Along; i++)
        {
            for (int k = 0; k < ring; k++)
            {
                points[i, k] = (before[i, k] * 0.5f) + ((before[i - 1, k] + before[i + 1, k]) * 0.25f);
            }
        }
    }

    /// <summary>What ends on a bone passes into it, instead of standing on it with a sawn edge.</summary>
    /// <param name="i">A ring.</param>
    /// <param name="share">Of the way into the bone.</param>
    private void Sink(int i, float share)
    {
        for (int k = 0; k < ring; k++)
        {
            float gap = bones.At(points[i, k], far);
            float near = Math.Clamp((FarFromBone - gap) / (FarFromBone - NearBone), 0, 1);
            if (near > 0)
            {
                points[i, k] -= bones.Slope(points[i, k], 3, far) * ((gap + Depth) * near * share);
            }
        }
    }

    private Surface Build(bool isMuscle)
    {
        var surface = new Surface(sheet.Muscle.Key);
        float lines = MathF.Max(3, (int)((sheet.Width + (3 * sheet.Muscle.Belly)) / 5));
        lines *= shareTo - shareFrom; // the pieces of a sheet have as fine fibres as the whole
        for (int i = 0; i <= sheet.Along; i++)
        {
            float along = i / (float)sheet.Along;
            for (int k = 0; k < ring; k++)
            {
                int column = sheet.Muscle.IsRound ? 0 : PlaceInRing(k).Column;
                float across = sheet.Muscle.IsRound ? MathF.Abs((k * 2f / ring) - 1) : width == 0 ? 0 : column / (float)width;
                surface.Points.Add(points[i, k]);
                surface.Uvs.Add(new Vector2(along, across * lines));
                surface.Colours.Add(isMuscle ? FleshColour.At(along, sheet.Shares[i, column + first], sheet.Muscle) : FleshColour.AllFlesh);
            }
        }

        Tubes.Close(surface, 0, sheet.Along, ring, sheet.Muscle.IsRound ? 0 : ring - 2); // the middle of the near edge
        if (surface.Volume() < 0)
        {
            surface.TurnInsideOut();
        }

        surface.FindNormals();
        return surface;
    }
}

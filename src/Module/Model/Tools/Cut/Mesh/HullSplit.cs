using System.Numerics;

namespace Kelto.Module;

/// <summary>Shares the triangles of a surface between what lies over and under a plane, and cuts those that it crosses.</summary>
internal sealed class HullSplit(HullCorners corners, float[] heights, FastHull over, FastHull under)
{
    private readonly int[] newNumbers = new int[heights.Length];
    private readonly CutOutline outline = new();
    private int fleshy;
    private int crossings;

    /// <summary>Most of the cut goes through the tendon of a muscle.</summary>
    public bool IsTendon => fleshy * 2 < crossings;

    /// <summary>Gives the lines along which triangles were cut.</summary>
    public CutOutline Run(ReadOnlySpan<int> indices, ReadOnlySpan<int> cuts)
    {
        for (int i = 0; i < heights.Length; i++)
        {
            newNumbers[i] = (IsOver(i) ? over : under).Corners.Add(corners, i);
        }

        for (int i = 0; i < cuts.Length; i++)
        {
            (int first, int second, int third) = (indices[i * 3], indices[(i * 3) + 1], indices[(i * 3) + 2]);
            (bool a, bool b, bool c) = (IsOver(first), IsOver(second), IsOver(third));
            if (a == b && b == c)
            {
                (a ? over : under).AddTriangle(newNumbers[first], newNumbers[second], newNumbers[third], cuts[i]);
            }
            else if (a == b)
            {
                Cut(third, first, second, cuts[i]);
            }
            else if (b == c)
            {
                Cut(first, second, third, cuts[i]);
            }
            else
            {
                Cut(second, third, first, cuts[i]);
            }
        }

        return outline;
    }

    private bool IsOver(int corner) => heights[corner] >= 0;

    /// <summary>Cuts the tip off a triangle whose other two corners lie on the other side.</summary>
    private void Cut(int top, int next, int last, int cut)
    {
        (FastHull tip, FastHull rest) = IsOver(top) ? (over, under) : (under, over);
        (int tipP, int restP) = AddCrossing(top, next, tip, rest);
        (int tipQ, int restQ) = AddCrossing(top, last, tip, rest);
        tip.AddTriangle(newNumbers[top], tipP, tipQ, cut);
        rest.AddTriangle(newNumbers[next], newNumbers[last], restQ, cut);
        rest.AddTriangle(newNumbers[next], restQ, restP, cut);
        Vector3 p = tip.Corners.Positions[tipP];
        Vector3 q = tip.Corners.Positions[tipQ];
        outline.Add(IsOver(top) ? p : q, IsOver(top) ? q : p);
    }

    /// <summary>Always counted from the upper end, so that both triangles at an edge get the very same point.</summary>
    private (int InTip, int InRest) AddCrossing(int top, int other, FastHull tip, FastHull rest)
    {
        (int upper, int lower) = IsOver(top) ? (top, other) : (other, top);
        float share = heights[upper] / (heights[upper] - heights[lower]);
        int inTip = tip.Corners.AddBetween(corners, upper, lower, share);
        crossings++;
        fleshy += tip.Corners.AlphaOf(inTip) > byte.MaxValue / 2 ? 1 : 0;
        return (inTip, rest.Corners.AddBetween(corners, upper, lower, share));
    }
}

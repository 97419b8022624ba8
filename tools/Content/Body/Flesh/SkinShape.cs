using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The smoothed outline of all flesh as a shape, with a layer of fat over it.</summary>
public sealed class SkinShape : Shape
{
    private const float Fat = 4.2f;
    private const float Outside = 14;

    /// <summary>What this wide a gap can't be reached through counts as inside.</summary>
    private const float Gap = 7;
    private readonly Lattice field;

    /// <param name="bed">Distances to all flesh and bone; stays as it is.</param>
    public SkinShape(Lattice bed)
    {
        field = bed.Copy();
        MirrorMidline(field);
        bool[] isOutside = Flood(field);
        for (int i = 0; i < field.Values.Length; i++)
        {
            float distance = field.Values[i];
            field.Values[i] = distance > Gap && !isOutside[i] ? -10 : Math.Clamp(distance, -10, Outside);
        }

        foreach (int radius in (int[])[3, 2, 2])
        {
            Blur(field, radius);
        }

        Vector3 size = new Vector3(Lattice.Width, Lattice.Height, Lattice.Depth) * Lattice.Cell;
        Centre = Lattice.Origin + (size / 2);
        Reach = size.Length() / 2;
    }

    public override float At(Vector3 point) => field.At(point, Outside) - Fat;

    private static void MirrorMidline(Lattice field)
    {
        for (int z = 0; z < field.SizeZ; z++)
        {
            for (int y = 0; y < field.SizeY; y++)
            {
                for (int x = 0; x < Lattice.Midline; x++)
                {
                    field.Values[field.Index(x, y, z)] = field.Values[field.Index((2 * Lattice.Midline) - x, y, z)];
                }
            }
        }
    }

    /// <summary>Marks what can be reached from the outer walls.</summary>
    private static bool[] Flood(Lattice field)
    {
        bool[] reached = new bool[field.Values.Length];
        var waiting = new Stack<(int X, int Y, int Z)>();
        void Visit(int x, int y, int z)
        {
            if (x < 0 || y < 0 || z < 0 || x >= field.SizeX || y >= field.SizeY || z >= field.SizeZ)
            {
                return;
            }

            int i = field.Index(x, y, z);
            if (!reached[i] && field.Values[i] > Gap)
            {
                reached[i] = true;
                waiting.Push((x, y, z));
            }
        }

        Visit(field.SizeX - 1, field.SizeY - 1, field.SizeZ - 1);
        Visit(field.SizeX - 1, field.SizeY - 1, 0);
        while (waiting.TryPop(out (int X, int Y, int Z) at))
        {
            Visit(at.X - 1, at.Y, at.Z);
            Visit(at.X + 1, at.Y, at.Z);
            Visit(at.X, at.Y - 1, at.Z);
            Visit(at.X, at.Y + 1, at.Z);
            Visit(at.X, at.Y, at.Z - 1);
            Visit(at.X, at.Y, at.Z + 1);
        }

        return reached;
    }

    private static void Blur(Lattice field, int radius)
    {
        int slice = field.SizeX * field.SizeY;
        BlurLines(field.Values, radius, 1, field.SizeX, field.SizeY * field.SizeZ, line => line * field.SizeX);
        BlurLines(field.Values, radius, field.SizeX, field.SizeY, field.SizeX * field.SizeZ,
            line => (line / field.SizeX * slice) + (line % field.SizeX));
        BlurLines(field.Values, radius, slice, field.SizeZ, slice, line => line);
    }

    /// <summary>The mean of each value with its neighbours on both sides; the ends repeat.</summary>
    private static void BlurLines(float[] values, int radius, int step, int length, int lines, Func<int, int> startOf) =>
        Parallel.For(0, lines, () => new float[length], (line, _, before) =>
        {
            int start = startOf(line);
            for (int i = 0; i < length; i++)
            {
                before[i] = values[start + (i * step)];
            }

            float sum = 0;
            for (int i = -radius; i <= radius; i++)
            {
                sum += before[Math.Clamp(i, 0, length - 1)];
            }

            for (int i = 0; i < length; i++)
            {
                values[start + (i * step)] = sum / ((2 * radius) + 1);
                sum += before[Math.Min(i + radius + 1, length - 1)] - before[Math.Max(i - radius, 0)];
            }

            return before;
        }, _ => { });
}

using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The smoothed outline of all flesh as a shape, with a layer of fat over it.</summary>
public sealed class SkinShape : Shape
{
    private const float Farthest = 20;

    /// <summary>Over how many millimetres from a border something changes.</summary>
    private const float Growth = 60;

    /// <summary>How deep flesh lies that doesn't shape the skin.</summary>
    private const float Sunk = 30;
    private readonly Lattice field;

    /// <param name="ground">From <see cref="Ground"/>; stays as it is.</param>
    public SkinShape(Lattice ground, SkinLayer layer)
    {
        field = ground.Copy();
        Outside.Find(field, layer.Groove);
        for (int i = 0; i < field.Values.Length; i++)
        {
            field.Values[i] = Math.Clamp(field.Values[i], -Farthest, Farthest) - layer.Fat;
        }

        foreach (int radius in layer.Blurs)
        {
            Blur(field, radius);
        }

        Vector3 size = new Vector3(Lattice.Width, Lattice.Height, Lattice.Depth) * Lattice.Cell;
        Centre = Lattice.Origin + (size / 2);
        Reach = size.Length() / 2;
    }

    private SkinShape(SkinShape whole, Lattice field) => (this.field, Centre, Reach) = (field, whole.Centre, whole.Reach);

    /// <summary>Distances to all that shapes the skin, whatever layer lies on it.</summary>
    /// <param name="bed">Distances to all flesh and bone; stays as it is.</param>
    /// <param name="hollows">What belongs to the inside although no muscle fills it.</param>
    /// <param name="free">Where the flesh doesn't shape the skin.</param>
    public static Lattice Ground(Lattice bed, Shape hollows, Shape free)
    {
        Lattice ground = bed.Copy();
        MirrorMidline(ground);
        Parallel.For(0, ground.SizeZ, z =>
        {
            for (int y = 0; y < ground.SizeY; y++)
            {
                for (int x = 0; x < ground.SizeX; x++)
                {
                    int i = ground.Index(x, y, z);
                    Vector3 place = ground.PlaceOf(x, y, z);
                    ground.Values[i] = MathF.Min(ground.Values[i], hollows.At(place)) + (Sunk * Soft(-free.At(place) / Growth));
                }
            }
        });
        return ground;
    }

    public override float At(Vector3 point) => field.At(point, Farthest);

    /// <summary>This shape, but that of another layer in some parts and softly changing towards them.</summary>
    public SkinShape Sparing(Shape parts, SkinShape other)
    {
        Lattice mixed = field.Copy();
        Parallel.For(0, mixed.SizeZ, z =>
        {
            for (int y = 0; y < mixed.SizeY; y++)
            {
                for (int x = 0; x < mixed.SizeX; x++)
                {
                    int i = mixed.Index(x, y, z);
                    mixed.Values[i] = float.Lerp(other.field.Values[i], field.Values[i], Soft(parts.At(mixed.PlaceOf(x, y, z)) / Growth));
                }
            }
        });
        return new SkinShape(this, mixed);
    }

    private static float Soft(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - (2 * share));
    }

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

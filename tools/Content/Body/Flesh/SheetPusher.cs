using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Moves a muscle's sheet out of what lies deeper. Only the moves are kept smooth, so that the sheet keeps the
/// course it was drawn with.
/// </summary>
public sealed class SheetPusher
{
    private const int Rounds = 28;
    private const int SmoothRounds = 25;
    private const int TightRounds = 4;

    /// <summary>Even the ends of a muscle keep this off, else thin ones would sink in.</summary>
    private const float Least = 1;

    /// <summary>What was drawn beside the midline stays there.</summary>
    private const float Middle = 0.6f;
    private readonly MuscleSheet sheet;
    private readonly Lattice bed;
    private readonly Lattice bones;
    private readonly float far;
    private Vector3[,] moves;

    /// <param name="sheet">What to move.</param>
    /// <param name="bed">Distances to all that is in place.</param>
    /// <param name="bones">Distances to the bones alone.</param>
    /// <param name="far">The greatest distance that the grids know.</param>
    public SheetPusher(MuscleSheet sheet, Lattice bed, Lattice bones, float far)
    {
        (this.sheet, this.bed, this.bones, this.far) = (sheet, bed, bones, far);
        moves = new Vector3[sheet.Along + 1, sheet.Across + 1];
    }

    public void Run()
    {
        if (sheet.Muscle.Push <= 0)
        {
            return;
        }

        for (int round = 0; round < Rounds; round++)
        {
            PushOut();
            if (round < SmoothRounds && sheet.Muscle.Cling > 0)
            {
                DrawIn();
            }

            for (int pass = 0; round < SmoothRounds && pass < (sheet.Across > 7 ? 5 : 3); pass++)
            {
                Smooth(pass == 0 ? 0.95f : 1);
            }

            for (int pass = 0; sheet.IsBand && pass < TightRounds; pass++)
            {
                Tighten();
            }
        }

        for (int i = 0; i <= sheet.Along; i++)
        {
            for (int j = 0; j <= sheet.Across; j++)
            {
                float x = sheet.Points[i, j].X;
                sheet.Points[i, j] += moves[i, j];
                if (x < Middle || sheet.Points[i, j].X < Middle)
                {
                    sheet.Points[i, j].X = MathF.Min(x, Middle);
                }
            }
        }
    }

    private void PushOut()
    {
        for (int i = 0; i <= sheet.Along; i++)
        {
            float share = i / (float)sheet.Along;
            float freedom = MathF.Min(1, (MathF.Min(share, 1 - share) * 9) + 0.12f);
            for (int j = 0; j <= sheet.Across; j++)
            {
                Vector3 point = sheet.Points[i, j] + moves[i, j];
                float room = MathF.Max(Least, 0.9f * sheet.Thickness[i, j] * freedom * sheet.Muscle.Push);
                float lack = room - bed.At(point, far);
                if (lack > 0)
                {
                    moves[i, j] += WayOut(point) * (MathF.Min(lack, 5) * 0.8f);
                }
            }
        }
    }

    /// <summary>Lays fibres that run a little above the ground down on it.</summary>
    private void DrawIn()
    {
        float reach = sheet.Muscle.Cling;
        for (int i = 0; i <= sheet.Along; i++)
        {
            for (int j = 0; j <= sheet.Across; j++)
            {
                Vector3 point = sheet.Points[i, j] + moves[i, j];
                float gap = bed.At(point, far) - (0.9f * sheet.Thickness[i, j]);
                if (gap > 0 && gap < reach)
                {
                    moves[i, j] -= bed.Slope(point, 3, far) * (gap * 0.7f * (1 - (gap / reach)));
                }
            }
        }
    }

    /// <summary>A band runs straight from tendon to tendon and doesn't sink between them.</summary>
    private void Tighten()
    {
        for (int j = 0; j <= sheet.Across; j++)
        {
            for (int i = 1; i < sheet.Along; i++)
            {
                Vector3 point = sheet.Points[i, j] + moves[i, j];
                Vector3 between = (sheet.Points[i - 1, j] + moves[i - 1, j] + sheet.Points[i + 1, j] + moves[i + 1, j]) / 2;
                Vector3 outward = bones.Slope(point, 4, far);
                moves[i, j] += outward * MathF.Max(0, Vector3.Dot(between - point, outward));
            }
        }
    }

    /// <summary>Away from the nearest thing, but never towards the bones.</summary>
    private Vector3 WayOut(Vector3 point)
    {
        Vector3 way = bed.Slope(point, 3, far);
        Vector3 fromBones = bones.Slope(point, 4, far);
        return Vector3.Dot(way, fromBones) < 0 ? fromBones : way;
    }

    private void Smooth(float strength)
    {
        (int along, int across) = (sheet.Along, sheet.Across);
        var smooth = new Vector3[along + 1, across + 1];
        for (int i = 0; i <= along; i++)
        {
            for (int j = 0; j <= across; j++)
            {
                Vector3 sum = moves[i, j] * 2;
                int count = 2;
                void Add(int a, int b)
                {
                    if (a >= 0 && b >= 0 && a <= along && b <= across)
                    {
                        sum += moves[a, b];
                        count++;
                    }
                }

                Add(i - 1, j);
                Add(i + 1, j);
                Add(i, j - 1);
                Add(i, j + 1);
                smooth[i, j] = sum / count * strength;
            }
        }

        for (int j = 0; sheet.IsBand && j <= across; j++)
        {
            (smooth[0, j], smooth[along, j]) = (default, default); // a band stays where it holds on the bones
        }

        moves = smooth;
    }
}

/*
 * Writes one row for each range of each movement in the body kit, labelled with the movement's
 * main direction and unit. Write supplies the ranges; Add formats a single one and can also be
 * called alone.
 */
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>The values that run along with the movements of the body, there and back.</summary>
public static class MotionRows
{
    public static void Write(string root, RowWriter rows)
    {
        foreach (Movement movement in BodyKit.Of(root).Movements)
        {
            foreach ((int, float, int, float) range in movement.Ranges())
            {
                Add(rows, movement.Name, range, movement.Main.Chinese, movement.Main.Unit);
            }
        }
    }

    /// <summary>
    /// Packs each end as "from#value" with at most one decimal, in invariant culture so that the
    /// decimal sign stays a point: (0, 12.5, 30, 90) gives "0#12.5" and "30#90".
    /// </summary>
    public static void Add(RowWriter rows, string movement, (int From, float First, int To, float Last) range, string direction, string unit) =>
        rows.Add("kelto_anim_dy_range", new
        {
            am_no = movement,
            dy_start = FormattableString.Invariant($"{range.From}#{range.First:0.#}"),
            dy_end = FormattableString.Invariant($"{range.To}#{range.Last:0.#}"),
            dy_type = direction,
            dy_unit = unit,
        });
}

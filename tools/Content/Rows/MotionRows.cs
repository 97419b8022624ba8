using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>The values that run along with the movements of the body, there and back.</summary>
public static class MotionRows
{
    public static void Write(string root, RowWriter rows)
    {
        foreach (Movement movement in BodyKit.Of(root).Movements)
        {
            foreach ((int from, float first, int to, float last) in movement.Ranges())
            {
                rows.Add("kelto_anim_dy_range", new
                {
                    am_no = movement.Name,
                    dy_start = FormattableString.Invariant($"{from}#{first:0.#}"),
                    dy_end = FormattableString.Invariant($"{to}#{last:0.#}"),
                    dy_type = movement.Main.Chinese,
                    dy_unit = movement.Main.Unit,
                });
            }
        }
    }
}

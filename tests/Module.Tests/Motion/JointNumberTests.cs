/*
 * Checks that the number shown beside a movement grows in step with the joint it belongs to. Each
 * row of kevr_kf_anim_info with an end text is made the view's animation, then dragged to four
 * moments. At each moment the number and the local places of the joints are noted inside body.Do;
 * the comparison afterwards works on these notes alone. The joint that moves most between the
 * first and the last moment is taken as the one the number is about.
 */
using System.Globalization;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class JointNumberTests
{
    /// <summary>
    /// Shares of the whole movement. The first must be 0 and the last 1, since both ends are read
    /// as the start and the full extent.
    /// </summary>
    private static readonly float[] moments = [0, 0.25f, 0.75f, 1];

    /// <summary>The number beside a movement is that of the joint, also on the way.</summary>
    [Fact]
    public void NumbersRunWithTheirJoints()
    {
        using var body = new OpenBody("KFDH0002");
        var view = (KFAnimModelView)body.View;
        var rows = DBUtils._DBInstance.GetDataByProperty<kevr_kf_anim_info>("select * from kevr_kf_anim_info where am_end_text <> ''");
        Assert.NotEmpty(rows);
        Assert.All(rows, row =>
        {
            body.Do(() => view.ChangeAnim(row));
            float[] numbers = new float[moments.Length];
            (Vector3 Position, Quaternion Rotation)[][] joints = new (Vector3, Quaternion)[moments.Length][];
            body.Do(() =>
            {
                // Listed once per row, so that an index means the same joint at all four moments.
                SceneObject[] figure = [.. All(LoadTemplate.instance.FindTemplateInstance("Am_guge", view)!)];
                for (int i = 0; i < moments.Length; i++)
                {
                    view.DragAnimProgress(moments[i]);
                    // The drag takes a share but the name is asked for by time, so the share is
                    // multiplied by the end time of the row.
                    numbers[i] = Number(view.GetDyRangeName(moments[i] * float.Parse(row.end_time, CultureInfo.InvariantCulture)));
                    joints[i] = [.. figure.Select(joint => (joint.Place.LocalPosition, joint.Place.LocalRotation))];
                }
            });

            // What moves most is what the number is about.
            int most = Enumerable.Range(0, joints[0].Length).MaxBy(joint => Moved(joint, ^1));
            float range = numbers[^1] - numbers[0];
            for (int i = 1; i < moments.Length; i++)
            {
                // The share of its own full way that the joint has gone. At 0.5, with numbers from
                // 0 to 120, about 60 is expected, and the number may be less than 1 off.
                float moved = Moved(most, i) / Moved(most, ^1);
                Assert.True(MathF.Abs((moved * range) - (numbers[i] - numbers[0])) < 1, $"{row.am_ch_name}: {numbers[i]} at {moved:0.00} of the way");
            }

            float Moved(int joint, Index at)
            {
                (Vector3 from, Quaternion start) = joints[0][joint];
                (Vector3 to, Quaternion end) = joints[at][joint];
                // The angle between two rotations in radians. Abs is needed because q and -q are
                // the same rotation, and Min because rounding above 1 would make Acos give NaN.
                float turned = 2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(start, end))));
                // A joint that turns by 0.01 radians or less is measured by the distance it slides
                // instead.
                return turned > 0.01f ? turned : Vector3.Distance(from, to);
            }
        });
    }

    /// <summary>
    /// Takes the digits behind the first '#', so a text ending in "#135°" gives 135. A text without
    /// '#' throws.
    /// </summary>
    private static float Number(string told) => float.Parse(new string([.. told.Split('#')[1].Where(char.IsDigit)]), CultureInfo.InvariantCulture);

    private static IEnumerable<SceneObject> All(SceneObject root) => root.Children.SelectMany(All).Prepend(root);
}

/*
 * Turns the rows of the motions table into a template for each template name, with a track for
 * each rig in it. Track gathers the curves of a rig into one clip as long as its longest curve.
 * Curve samples a row's angle keys at fixed frames and asks Rig for the path to the joint.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>Writes templates that hold nothing but a timeline; its tracks move the joints of a rig that is bound to them.</summary>
public sealed class Motions : BodyContent
{
    private const float FramesPerSecond = 24;

    public override string[] Tables => ["motions", "joints"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        foreach (var rows in body.Table("motions").Rows.GroupBy(row => row["template"]))
        {
            var template = new BodyTemplate(rows.Key);
            template.Root.Components.Add(new TemplateComponent("TimelinePlayer")
            {
                Fields = { ["Timeline"] = Timeline(rows.Key, [.. rows.GroupBy(row => row["rig"]).Select(track => Track(track, new Rig(body, track.Key)))]) },
            });
            yield return template;
        }
    }

    private static TemplateComponent Timeline(string name, TemplateComponent[] tracks) =>
        new("Timeline") { Fields = { ["Name"] = name, ["Tracks"] = tracks } };

    private static TemplateComponent Track(IGrouping<string, Table.Row> rows, Rig rig)
    {
        // Each letter in sides gives its own curve, so LR turns both joints. A track needs at
        // least one curve, or Max throws.
        MotionCurve[] curves = [.. from row in rows from side in row["sides"] select Curve(row, rig, side.ToString())];
        float length = curves.Max(curve => curve.Times[^1]);
        var motion = new MotionClip { Name = rows.Key, Length = length, Curves = curves };
        var clip = new TemplateComponent("MotionUse") { Fields = { ["Duration"] = length, ["Motion"] = motion } };
        return new TemplateComponent("TimelineTrack") { Fields = { ["Name"] = rows.Key, ["Clips"] = new[] { clip } } };
    }

    private static MotionCurve Curve(Table.Row row, Rig rig, string side)
    {
        Vector3 axis = Vector3.Normalize(Rig.Vector(row["axis"]));
        float[][] keys = [.. row["angles"].Split(';').Select(PointLines.Numbers)];
        // The last key sets the length, rounded to whole frames: 1.5 seconds give 36 frames and 37
        // times, both ends included.
        int frames = (int)MathF.Round(keys[^1][0] * FramesPerSecond);
        float[] times = [.. Enumerable.Range(0, frames + 1).Select(frame => frame / FramesPerSecond)];
        return new MotionCurve(rig.PathTo(row["joint"], side), MotionPart.Rotation, times, [.. times.Select(time => Turn(axis, AngleAt(keys, time), side))]);
    }

    /// <summary>Starts and ends each stretch gently.</summary>
    private static float AngleAt(float[][] keys, float time)
    {
        // Time 0 finds key 0, which has none before it, so Max moves on to key 1; a row thus needs
        // two keys. Between 0 degrees at 0 and 90 at 1, time 0.25 eases to a share of 0.156, about
        // 14 degrees.
        int next = Math.Max(1, Array.FindIndex(keys, key => key[0] >= time - 1e-4f));
        float share = Math.Clamp((time - keys[next - 1][0]) / (keys[next][0] - keys[next - 1][0]), 0, 1);
        return float.Lerp(keys[next - 1][1], keys[next][1], share * share * (3 - (2 * share)));
    }

    /// <summary>The left side turns as the mirror shows it.</summary>
    private static Vector4 Turn(Vector3 axis, float degrees, string side)
    {
        var turn = Quaternion.CreateFromAxisAngle(axis, Angles.Radians(degrees));
        // Mirroring X keeps turns about X and reverses those about Y and Z.
        return side == "L" ? new Vector4(turn.X, -turn.Y, -turn.Z, turn.W) : new Vector4(turn.X, turn.Y, turn.Z, turn.W);
    }
}

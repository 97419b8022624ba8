/*
 * Turns one entry of a glTF file's animations into a MotionClip. Read goes through the channels,
 * finds which part of which object each one moves, and hands its sampler to ReadCurve. That
 * fetches times and values through GltfNumbers and mirrors the values into the engine's frame with
 * Turned. Channels that move another part, or that name no object, are left out.
 */
using System.Numerics;
using System.Text.Json;

namespace Kelto.Engine;

/// <summary>Reads recorded movements; their objects are named by the way that leads to them from the root.</summary>
internal sealed class GltfMotions(GlbFile file, Func<int, string> pathOf)
{
    private readonly GltfNumbers numbers = new(file);

    public MotionClip Read(int index)
    {
        JsonElement from = file.Item("animations", index);
        JsonElement samplers = from.GetProperty("samplers");
        var curves = new List<MotionCurve>();
        foreach (JsonElement channel in from.GetProperty("channels").EnumerateArray())
        {
            JsonElement target = channel.GetProperty("target");
            MotionPart? part = target.Text("path") switch
            {
                "translation" => MotionPart.Position,
                "rotation" => MotionPart.Rotation,
                "scale" => MotionPart.Scale,
                _ => null,
            };
            // A node's number wins over a path in the extras. Extras without a path give an empty
            // text, not null, so such a channel is still kept.
            string? path = target.TryGetProperty("node", out JsonElement node) ? pathOf(node.GetInt32())
                : target.TryGetProperty("extras", out JsonElement own) ? own.Text("path") : null;
            if (part is { } known && path is not null)
            {
                curves.Add(ReadCurve(samplers[channel.GetProperty("sampler").GetInt32()], path, known));
            }
        }

        // Takes the last time of each curve as its end, so times must ascend. Max throws on an
        // empty list, hence the case for no curves.
        float length = curves.Count == 0 ? 0 : curves.Max(curve => curve.Times.Length == 0 ? 0 : curve.Times[^1]);
        return new MotionClip { Name = from.Text("name"), Length = length, Curves = [.. curves] };
    }

    private MotionCurve ReadCurve(JsonElement sampler, string path, MotionPart part)
    {
        float[] times = numbers.Read<float>(sampler.GetProperty("input").GetInt32());
        // Positions and scales have three parts in the file, so their W stays 0.
        Vector4[] values = numbers.Read<Vector4>(sampler.GetProperty("output").GetInt32());
        string way = sampler.Text("interpolation");
        // Two times come with six values, of which those at 1 and 4 stay. This must come before
        // the count check, which would refuse the threefold list.
        if (way == "CUBICSPLINE")
        {
            // Each moment has three values; the middle one is the pose, and moments lie close together.
            values = [.. values.Where((_, i) => i % 3 == 1)];
        }

        if (values.Length != times.Length)
        {
            throw new InvalidDataException($"the movement of '{path}' has {times.Length} times for {values.Length} values");
        }

        Handedness.TurnAll<Vector4>(values, value => Turned(part, value));
        return new MotionCurve(path, part, times, values) { IsStepped = way == "STEP" };
    }

    /// <summary>
    /// Mirrors along X: the position (1, 2, 3) becomes (-1, 2, 3), while a scale has no side and
    /// stays as it is.
    /// </summary>
    public static Vector4 Turned(MotionPart part, Vector4 value)
    {
        if (part == MotionPart.Rotation)
        {
            Quaternion turn = Handedness.Turned(new Quaternion(value.X, value.Y, value.Z, value.W));
            return new Vector4(turn.X, turn.Y, turn.Z, turn.W);
        }

        return part == MotionPart.Position ? value with { X = -value.X } : value;
    }
}

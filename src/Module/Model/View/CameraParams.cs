using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kelto.Module;

/// <summary>
/// How a view is framed. The camera stays; the node of the view and the parent of its parts carry the pose. Stored
/// as JSON in content rows and marks.
/// </summary>
public sealed class camera_params
{
    public vector3 parent_pos { get; set; } = null!; // a text without it is refused

    /// <summary>Degrees.</summary>
    public vector3 parent_rot { get; set; } = null!;

    public vector3 parent_scale { get; set; } = null!;

    public vector3 child_pos { get; set; } = null!;

    /// <summary>The corners of what the pose was made for, among the parts. A pose that a person has saved names none.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public vector3? about_low { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public vector3? about_high { get; set; }

    /// <summary>How the window showed a saved pose, see <see cref="ModelRoom.Picture"/>.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public vector3? picture { get; set; }

    /// <summary>The pose of a view's node and of the parent of its parts.</summary>
    internal static string TextOf(Engine.Place node, Engine.Place parts, Vector3? picture = null) => JsonSerializer.Serialize(new camera_params
    {
        parent_pos = new vector3(node.Position),
        parent_rot = new vector3(node.Euler),
        parent_scale = new vector3(node.LocalScale),
        child_pos = new vector3(parts.Position),
        picture = picture is { } shown ? new vector3(shown) : null,
    });

    /// <summary>Whether two stored poses differ by no more than roundings.</summary>
    internal static bool AreSame(string one, string other) =>
        one == other || (Read(one) is { } first && Read(other) is { } second
            && IsNear(first.parent_pos, second.parent_pos)
            && IsNear(first.parent_scale, second.parent_scale)
            && IsNear(first.child_pos, second.child_pos)
            && MathF.Abs(Quaternion.Dot(TurnOf(first), TurnOf(second))) > 1 - 1e-6f);

    /// <summary>Reads stored text; none, with a line in the log, for what is empty, too old or broken.</summary>
    internal static camera_params? Read(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            Engine.Log.Info("没有摄像机参数");
            return null;
        }

        if (text.Contains("camera_pos"))
        {
            Engine.Log.Info("用的柯尔托3d解剖模式的摄像机参数，请重新录制");
            return null;
        }

        try
        {
            if (JsonSerializer.Deserialize<camera_params>(text)
                is { parent_pos: not null, parent_rot: not null, parent_scale: { } and not { x: 0, y: 0, z: 0 }, child_pos: not null } read)
            {
                return read;
            }

            kelto_log.error_log("Camera parameters lack a member.");
        }
        catch (JsonException failure)
        {
            kelto_log.error_log($"Camera parameters can't be read: {failure.Message}");
        }

        return null;
    }

    private static bool IsNear(vector3 one, vector3 other) =>
        Vector3.Distance(PublicTools.vector2Vecotor(one), PublicTools.vector2Vecotor(other)) < 1e-4f;

    private static Quaternion TurnOf(camera_params pose) => Engine.Angles.FromEuler(PublicTools.vector2Vecotor(pose.parent_rot));
}

/// <summary>The same pose in numbers that a move can run between.</summary>
public sealed class CameraParamsVector3
{
    public Vector3 parent_pos { get; set; }

    public Vector3 parent_rot { get; set; }

    public Vector3 parent_scale { get; set; }

    public Vector3 child_pos { get; set; }
}

using System.Numerics;
using System.Text.Json;

namespace Kelto.Module;

/// <summary>
/// How a view is framed. The camera stays; the node of the view and the parent of its parts carry the pose. Stored
/// as JSON in content rows and marks.
/// </summary>
public sealed class camera_params
{
    public vector3 parent_pos { get; set; } = new();

    /// <summary>Degrees.</summary>
    public vector3 parent_rot { get; set; } = new();

    public vector3 parent_scale { get; set; } = new();

    public vector3 child_pos { get; set; } = new();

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
            return JsonSerializer.Deserialize<camera_params>(text);
        }
        catch (JsonException failure)
        {
            kelto_log.error_log($"Camera parameters can't be read: {failure.Message}");
            return null;
        }
    }
}

public sealed class vector2
{
    public float x { get; set; }

    public float y { get; set; }
}

/// <summary>The same pose in numbers that a move can run between.</summary>
public sealed class CameraParamsVector3
{
    public Vector3 parent_pos { get; set; }

    public Vector3 parent_rot { get; set; }

    public Vector3 parent_scale { get; set; }

    public Vector3 child_pos { get; set; }
}

namespace Kelto.Module;

/// <summary>The pose of an older view record: axis is the view's node, parent the parent of its parts.</summary>
public sealed class touch_params
{
    public vector3 parent_rot { get; set; } = new();

    public vector3 parent_pos { get; set; } = new();

    public vector3 axis_rot { get; set; } = new();

    public vector3 axis_pos { get; set; } = new();

    public vector3 axis_scale { get; set; } = new();

    public vector3 cam_pos { get; set; } = new();
}

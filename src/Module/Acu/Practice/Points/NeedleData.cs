namespace Kelto.Module;

/// <summary>How a needle stood, as answers keep it.</summary>
public sealed class NeedleData
{
    public vector3 Position { get; set; } = new();

    public float Rotation { get; set; }

    public float Depth { get; set; }

    /// <summary>The way the needle points, out of the skin.</summary>
    public vector3 normal { get; set; } = new();
}

using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A joint of one side or of the middle, about which everything beyond it turns.</summary>
/// <param name="Name">Also that of its object in templates.</param>
/// <param name="Parent">None for the pelvis.</param>
/// <param name="Place">In millimetres, at rest.</param>
/// <param name="Side">"L", "R" or empty.</param>
/// <param name="Figure">What figures call it; empty where they have no word for it.</param>
public sealed record Joint(int Number, string Name, Joint? Parent, Vector3 Place, string Side, string Figure)
{
    /// <summary>The pelvis, the spine and the skull, along which flesh passes gradually.</summary>
    public bool IsTrunk { get; } = Side.Length == 0;

    /// <summary>The way from a template's root.</summary>
    public string Path { get; } = $"{Parent?.Path ?? Skeleton.Frame}/{Name}";

    public bool IsBelow(Joint other) => Parent is { } above && (above == other || above.IsBelow(other));
}

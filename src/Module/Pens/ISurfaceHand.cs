using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What a pen that draws on a model is held by.</summary>
internal interface ISurfaceHand
{
    Colour CurrentColour { get; }

    /// <summary>Before the model's scale.</summary>
    float RibbonRadius { get; }

    /// <summary>Strokes hang below it: they turn and grow with it.</summary>
    SceneObject Model { get; }

    /// <summary>With more than these the oldest stroke goes.</summary>
    int MostStrokes { get; }

    /// <summary>A stroke has ended.</summary>
    /// <param name="points">Where it met the model; none if it went beside.</param>
    void Drawn(List<HitPoitInof> points);
}

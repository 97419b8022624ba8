using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What a pen that draws on the screen is held by: its look, and where its strokes lie.</summary>
internal interface IPenHand
{
    Colour CurrentColour { get; }

    /// <summary>In units of the world at the strokes.</summary>
    float LineWidth { get; }

    /// <summary>Strokes hang below it, on its layer.</summary>
    SceneObject Paper { get; }

    /// <summary>The place in the world for a point of the screen.</summary>
    Vector3 InFront(Vector3 position);
}

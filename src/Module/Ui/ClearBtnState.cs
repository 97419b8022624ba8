using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The marks for shown and hidden on the button that clears the screen.</summary>
public sealed class ClearBtnState : Component
{
    public SceneObject?[] btnStates { get; set; } = new SceneObject?[2];
}

using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The older canvas on which parts are seen alone and taken apart.</summary>
public sealed class CanvasIsoEntity : OlderTopicCanvas
{
    /// <summary>Takes the parts apart; its first two children are what is seen of it.</summary>
    public SceneObject? buttonBoom { get; set; }

    public SceneObject? buttonClearboom { get; set; }

    public void SetButtonBoomActive(bool active)
    {
        foreach (SceneObject seen in buttonBoom?.Children.Take(2) ?? [])
        {
            seen.IsOn = active;
        }

        buttonBoom?.Get<CanvasImage>()?.IsOn = active;
    }
}

using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The button of a group of muscles: shown, dyed or hidden.</summary>
public sealed class JRAnimBtnElement : Component
{
    public const int Shown = 0;
    public const int Dyed = 1;
    public const int Hidden = 2;

    public int layer { get; private set; }

    public CanvasButton Button => Object.Get<CanvasButton>()!;

    public void SetBtnSprite(int num)
    {
        layer = num;
        Object.Get<CanvasPart>()!.Component.SetControllerIndex("state", num);
    }
}

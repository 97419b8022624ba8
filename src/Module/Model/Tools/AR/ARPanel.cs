/*
 * Switches between two states through ShowPlaced: asking, with the place button on and the model
 * hidden, and placed, with the reset button on and the model shown. Init starts with asking, the
 * place button moves on, and quick presses counted by OnReset lead back.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Asks for a place for the model, then lets it be put back there. Who puts it back three times within ten seconds is asked again.
/// </summary>
public sealed class ARPanel : BasePanel
{
    private const int QuickResets = 3;
    private const float QuickSeconds = 10;

    private readonly List<double> resets = [];
    private SceneObject location = null!;
    private SceneObject refresh = null!;

    public override void BaseAwake()
    {
        base.BaseAwake();
        location = Object.Find("Location")!;
        refresh = Object.Find("Refresh")!;
        location.Get<CanvasButton>()!.OnClick.Set(OnStartMarkless);
        refresh.Get<CanvasButton>()!.OnClick.Set(OnReset);
        Object.Find("Back")!.Get<CanvasButton>()!.OnClick.Set(ARControll.instance.CloseAR);
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        ResetInit();
    }

    public void ResetInit()
    {
        resets.Clear();
        ShowPlaced(false);
    }

    public void OnStartMarkless() => ShowPlaced(true);

    public void OnReset()
    {
        ARControll.instance.PutBack();
        resets.Add(World.Clock.GameTime);
        // Presses at 0, 6 and 12 seconds span 12, so nothing changes; one more at 15 is measured
        // from 6, gives 9, and asks again.
        if (resets.Count >= QuickResets && resets[^1] - resets[^QuickResets] < QuickSeconds)
        {
            ResetInit();
        }
    }

    private void ShowPlaced(bool isPlaced)
    {
        location.IsOn = !isPlaced;
        refresh.IsOn = isPlaced;
        LoadTemplate.instance.modelParent.Alive()?.IsOn = isPlaced;
    }

    public override void BaseOnDisable()
    {
        // Leaving while the place is still being asked for would otherwise keep the model hidden.
        LoadTemplate.instance.modelParent.Alive()?.IsOn = true;
        base.BaseOnDisable();
    }
}

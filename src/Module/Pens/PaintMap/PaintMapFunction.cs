namespace Kelto.Module;

/// <summary>Lets the user draw over a model: lines, arrows, shapes and words, saved as a mark. In landscape only.</summary>
public sealed class PaintMapFunction(BaseModelView view, FunctionID fid, bool active)
    : PanelHostFunction<PaintMapPanel>(view, fid, active)
{
    public override void UiInstance(bool isHorizontal)
    {
        if (isHorizontal)
        {
            base.UiInstance(isHorizontal);
        }
    }

    public override bool HasOneForm => true;

    /// <summary>The board stays with its drawing, for when the window is wide again.</summary>
    public override bool KeepsForm => Panel is not null;

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        if (anatomyModelView is { } anatomy && Panel is { } panel)
        {
            panel.Begin(this, anatomy);
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.OpenPaintMap:
                Panel?.Open();
                break;
            case SceneMessageCMD.SaveBookMark:
                Panel?.paintMap3DCtrl.OnSaveAllAndClearClick();
                break;
        }
    }

    /// <summary>The panel shows itself: a visit to another page neither opens nor closes it.</summary>
    public override void UiDisplay(bool visible)
    {
    }

    public override void Exit()
    {
        Panel?.paintMap3DCtrl.Leave();
        base.Exit();
    }
}

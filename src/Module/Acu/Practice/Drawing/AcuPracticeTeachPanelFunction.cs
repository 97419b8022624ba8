using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The pen's panel while a meridian is drawn. The question and its aids stay beside it.</summary>
public sealed class AcuPracticeTeachPanelFunction(BaseModelView view, FunctionID fid, bool active, bool with3DBrush, int penType)
    : TeachPanelFunction(view, fid, active, with3DBrush, penType)
{
    protected override string PackageName => "Exercises";

    /// <summary>Below the question, whose tips and dialogs cover it.</summary>
    protected override int Order => 10;

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        AllowUndo(false);
    }

    /// <summary>The strokes lie on the body: here the pen's panel turns while it is open.</summary>
    public override Action? PrepareNewForm()
    {
        UiComponent before = CurrentGcomponent!.TargetPanel;
        return () => PageState.Carry(before, CurrentGcomponent!.TargetPanel);
    }

    public override void UiDisplay(bool visible)
    {
        UiManager.IsDrawnOn = visible;
        base.UiDisplay(visible);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para); // puts the pen down
        if (cmd == SceneMessageCMD.DynamicModel)
        {
            UiDisplay(false);
            SendMessageInScene(FunctionID.Rotation, SceneMessageCMD.Open, null);
        }
    }

    protected override bool? CanUndo(SceneMessageCMD cmd, object? para) => cmd switch
    {
        SceneMessageCMD.AcuUpdateUndoBtnState when para is IReadOnlyList<DrawingRecord> strokes => strokes.Count > 0,
        SceneMessageCMD.ClearPenHandwriting or SceneMessageCMD.Reset => false,
        _ => null,
    };

    protected override void Undo() => SendMessageInScene(FunctionID.All, SceneMessageCMD.AcuThreeBrushUndo, null);

    protected override void Appear() => UiDisplay(true);

    /// <summary>The aids hear of it and put the pen down.</summary>
    protected override void Close2D()
    {
        UiDisplay(false);
        SendMessageInScene(FunctionID.Rotation, SceneMessageCMD.Open, null);
        SendMessageInScene(FunctionID.All, SceneMessageCMD.AcuTeachOpen, false);
    }
}

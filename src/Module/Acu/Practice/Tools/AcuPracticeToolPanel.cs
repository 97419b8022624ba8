using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The aids of the practice. For drawing there is a switch between the pen and turning the body.</summary>
public sealed class AcuPracticeToolPanel : AcuToolPanel
{
    private PanelSwitch _brushBtn = null!;
    private SceneObject brush = null!;
    private bool isFreeDrawing;

    /// <summary>For scenes in which courses are drawn without a question: the structures' button brings their pens instead.</summary>
    public bool _isXunxingPractice
    {
        get => isFreeDrawing;
        set
        {
            isFreeDrawing = value;
            SetAppendModeState(false);
        }
    }

    public QuestionType _questionType { get; private set; }

    public bool isBrushActive { get; private set; }

    public override void BaseAwake()
    {
        base.BaseAwake();
        _brushBtn = Tool("brush");
        brush = _brushBtn.Button.Object.Parent!;
        brush.IsOn = false;
        _brushBtn.Button.OnClick.Add(() => SetBrushState(!isBrushActive));
    }

    public override void Init(object? data, bool isResume)
    {
        if (data is object?[] and [QuestionType kind])
        {
            _questionType = kind;
        }

        base.Init(data, isResume);
    }

    public override void GoOnFrom(BasePanel before, BaseModelView view)
    {
        base.GoOnFrom(before, view);
        var same = (AcuPracticeToolPanel)before;
        (_questionType, isFreeDrawing, isBrushActive) = (same._questionType, same.isFreeDrawing, same.isBrushActive);
        brush.IsOn = same.brush.IsOn;
        _brushBtn.LookLike(same._brushBtn);
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(cmd, para);
        if (cmd == SceneMessageCMD.CheckCorrentAnswer)
        {
            SetBrushState(false);
        }
        else if (cmd == SceneMessageCMD.AcuTeachOpen && para is bool isUsable)
        {
            AllowBrush(isUsable);
        }
    }

    /// <summary>In the midst of the structures: all of them again, and none of the other aids.</summary>
    public void ResetOnJiePou()
    {
        Skin?.Forget();
        Skin?.InitModelUsingList();
        SetPiFuSettingState(false);
        HidePlanes();
        SetAppendModeState(true);
    }

    /// <summary>What covered the meridian has come back. Below the skin that means all muscles, above it no clothes.</summary>
    public void TakeBackCovers()
    {
        if (!isAppendModelActive)
        {
            Skin?.Forget();
            Skin?.InitModelUsingList();
        }
    }

    protected override void Begin() => Skin!.InitModelUsingList();

    protected override void Reset()
    {
        AllowBrush(false);
        base.Reset();
        Skin?.InitModelUsingList(); // the view has put the clothes on again
    }

    /// <summary>Nobody draws on the structures, nor after them until the user comes back to that step.</summary>
    protected override void SetAppendModeState(bool isOn)
    {
        if (_isXunxingPractice)
        {
            SwitchPens(isOn);
            return;
        }

        base.SetAppendModeState(isOn);
        Tell(FunctionID.AcuTouchArea, SceneMessageCMD.AcuTeachOpen, false);
    }

    private void SwitchPens(bool areOpen)
    {
        ShowAppendMode(areOpen, areOpen ? "旋转模型" : "开始划线");
        Tell(FunctionID.AcuExamTool, SceneMessageCMD.CancelSelect);
        (_anatomyModelView as IAcupointQuestions)?.AnatomyFlag = areOpen;
        _anatomyModelView?.SendMessageInModelView(
            FunctionID.AcuExamTool, FunctionID.AcuXunXingToolFunction,
            areOpen ? SceneMessageCMD.AcuXunXingToolOpen : SceneMessageCMD.AcuXunXingToolClose, null);
    }

    private void AllowBrush(bool isUsable)
    {
        brush.IsOn = isUsable && _questionType == QuestionType.AcuMeridian;
        SetBrushState(isUsable);
    }

    /// <summary>The panel's function brings the pen or takes it away.</summary>
    private void SetBrushState(bool isOn)
    {
        isBrushActive = isOn;
        _brushBtn.HasSelectedLook = isOn;
        if (_anatomyModelView is { } view)
        {
            view.SendMessageInModelView(view.Id, FunctionID.AcuExamTool, SceneMessageCMD.AcuXunXingToolOpen, isOn);
        }
    }
}

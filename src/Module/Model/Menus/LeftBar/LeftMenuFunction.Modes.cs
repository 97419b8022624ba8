using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Which buttons can be used: one mode at a time, and not all in every scene.</summary>
public partial class LeftMenuFunction
{
    /// <summary>Only one of these modes runs at a time.</summary>
    private static readonly string[] HideBtnList = ["Split", "teach", "Cursor"];

    private static readonly string[] IconURL = ["ui://mtsac62sl76p30", "ui://mtsac62s8drq10", "ui://mtsac62s8rse23"];

    private static readonly string[] coursewareHidden =
        ["save", "model", "search", "illustration", "drawing", "mark", "AR", "Share"];

    private InitBtnStatus _initBtnStatus = new();

    private bool IsMarkedScan => Noun?.nounNo.StartsWith("ZSMX", StringComparison.Ordinal) ?? false;

    private void FollowModes(FunctionID source)
    {
        switch (source)
        {
            case FunctionID.Teach:
                HideBtn("teach");
                break;
            case FunctionID.CursorMode:
                HideBtn("Cursor");
                break;
            case FunctionID.SpliteMode:
                HideBtn("Split");
                break;
            case FunctionID.Cut:
                ShowBtn();
                break;
            case FunctionID.ARSlam:
                CloseOtherModes();
                ShowBtn();
                SendMessageInModelView(FunctionID.All, SceneMessageCMD.ClearPenHandwriting, null);
                SendMessageInModelView(FunctionID.Record, SceneMessageCMD.CloseTeach, null); // undo is about the model again
                StopTurning();
                break;
        }
    }

    /// <summary>While a mode runs the others are off; when it ends they come back, except what the scene hides.</summary>
    public virtual void HideBtn(string running)
    {
        bool isRunning = IsSelected(running);
        foreach (string mode in HideBtnList)
        {
            if (mode != running && isRunning)
            {
                SetUsable(mode, false);
            }
            else if (!(isHidePartUI && mode != "teach") && !IsMarkedScan)
            {
                SetUsable(mode, true);
            }
        }
    }

    private void ShowBtn()
    {
        foreach (string mode in HideBtnList)
        {
            SetUsable(mode, true);
            Bar.Mark(mode, false, mayLack: true);
        }

        ShowHint();
        ApplyInitialStates();
    }

    /// <summary>What fingers do in the mode that runs now.</summary>
    private void ShowHint() =>
        Bar.SetControllerIndex("mode", IsSelected("Split") ? 1 : IsSelected("Cursor") ? 2 : 0);

    private void ApplyInitialStates()
    {
        SetUsable("cut", DefaultCut && isCanCut);
        SetUsable("Split", _initBtnStatus.Split);
        SetUsable("Cursor", _initBtnStatus.Cursor);
        SetUsable("save", _initBtnStatus.SignSave && !hasCuts);
        SetUsable("mark", _initBtnStatus.Mark);
        InitCutButton();
    }

    private void InitCutButton() => Bar.Show("cut", Noun?.sceneType is "MODELS" or "KEVR_MODELS", mayLack: true);

    private void HidePartOfUi()
    {
        _initBtnStatus.Cursor = _initBtnStatus.Split = _initBtnStatus.SignSave = false;
        _initBtnStatus.Mark = Noun?.sceneType is "ALL_BONE_SIGN" or "ALL_BONE_Form" or "ALL_BONE_STRUCTRURE";
    }

    private void HideForCourseware()
    {
        _initBtnStatus.Mark = _initBtnStatus.SignSave = false;
        foreach (string button in coursewareHidden)
        {
            SetUsable(button, false);
        }

        Bar.Show("Help", false, mayLack: true);
        Bar.Show("Setting", false, mayLack: true);
    }

    private void ResetBar()
    {
        foreach (string mode in (string[])["teach", "Cursor", "Split", "AR", "mark"])
        {
            Bar.Mark(mode, false, mayLack: true);
        }

        ShowHint();
        Bar.Show("brush", false);
        foreach (string mode in HideBtnList)
        {
            SetUsable(mode, true);
        }

        ApplyInitialStates();
    }

    private void FollowAR(bool isOpen)
    {
        Bar.Mark("AR", isOpen);
        SetUsable("save", _initBtnStatus.SignSave && !hasCuts && !isOpen);
        SetUsable("Share", !isOpen);
        SetUsable("drawing", !isOpen);
    }

    private void ChangeBrushColour(int index)
    {
        if (index >= 0 && index < PenLooks.Colours.Length
            && (Bar.GetChild("brush") as UiComponent)?.GetChild("BG2") is UiImage ground)
        {
            ground.Colour = PenLooks.Colours[index];
        }
    }

    private void ChangeBrush(int index)
    {
        if (index >= 0 && index < IconURL.Length && Button("brush") is { } brush)
        {
            brush.Icon = IconURL[index];
            brush.Text = MultiLanguageSystem.Instance.GetTxtContent(9 + index);
        }
    }

    /// <summary>What can be used after a reset.</summary>
    private sealed class InitBtnStatus
    {
        public bool Split { get; set; } = true;

        public bool Cursor { get; set; } = true;

        public bool Mark { get; set; } = true;

        public bool SignSave { get; set; } = true;
    }
}

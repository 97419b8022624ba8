namespace Kelto.Module;

/// <summary>
/// Tells about a motion: what happens, which muscles work in it, and the other motions of its series. It starts with the
/// muscle that the scene was opened for and names every muscle that the user taps.
/// </summary>
public partial class AnimModelMessageFunction : ModelMessageFunction
{
    private readonly KeltoAnimInfoDefinition? currentAnimData;
    private readonly MotionSeries series;
    private readonly WorkingMuscles muscles;

    public AnimModelMessageFunction(BaseModelView view, FunctionID id, bool active)
        : base(view, id, active)
    {
        currentAnimData = (view as AnimationModelView)?.GetAnimInfoDefinition();
        (series, muscles) = (new MotionSeries(this), new WorkingMuscles(this));
    }

    public override void UiInstanceAfter()
    {
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        BindPage();
        if (series.currentChooseModelData is { } muscle)
        {
            SceneManagement.instance.SendParaToNextScene("chooseModelData", muscle);
            if (muscles.FindMoving(muscle) is { Length: > 0 } moving)
            {
                SendMessageInModelView(ModelView.Id, SceneMessageCMD.ModelClick, moving);
            }
        }
    }

    /// <summary>Upright nothing brings hidden muscles back, so the page stays as long as there are any.</summary>
    public override Action? PrepareNewForm()
    {
        if (IsOn("hideChoose") || IsOn("hideOther"))
        {
            return null;
        }

        (string? open, string? name) = (OpenMenuTitle, ui.GetChild("chinese")!.Text);
        return () =>
        {
            BindPage();
            ui.GetChild("chinese")!.Text = name;
            OpenAgain(open);
            KeepClosed(open);
        };
    }

    public override void Exit()
    {
        base.Exit();
        series.Leave();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.SimpleSelectModelRMUpdate when para is not null && SelectedParts.NamesOf(para) is [{ Length: > 0 } name, ..]:
                ChooseOneModelMenu(name);
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate or SceneMessageCMD.CancelSelect:
                ui.Write("chinese", "");
                break;
        }
    }

    /// <summary>Names a muscle that was selected.</summary>
    public void ChooseOneModelMenu(string name)
    {
        if (ModelView.GetModelByName(name) is not { } part)
        {
            return;
        }

        currentModelList.Clear();
        currentModelList.Add(part);
        currentModelNameList.Clear();
        currentModelNameList.Add(name);
        if (ModelView.GetModelInfo(part) is not { } record)
        {
            return;
        }

        (ChineseStr, EnglishStr) = (muscles.ChineseOf(record.TextOf("Chinese"), record.TextOf("ModelName")), record.TextOf("English"));
        ui.Write("chinese", ChineseStr);
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.jrAnimChinese, Kelto_DirFiles.ToSixteen(ChineseStr) ?? "");
    }

    /// <summary>Shows the motion at the chosen place of the series.</summary>
    public void OnIndexChanged() => series.OnIndexChanged(ToAnimScene);

    protected override void ToAnimScene(string am_no, string modelName) => MotionSeries.ToAnimScene(am_no, modelName);
}

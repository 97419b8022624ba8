namespace Kelto.Module;

/// <summary>
/// The information on a motion for a page that binds itself through call-backs: a text, the muscles of each group, and the other
/// motions of the series.
/// </summary>
public sealed class AnimModelMessageFunctionV2 : BaseModelMessageUIFunction
{
    private readonly KeltoAnimInfoDefinition? currentAnimData;
    private readonly MotionSeries series;
    private readonly WorkingMuscles muscles;
    private readonly List<string> currentModelNameList = [];

    public AnimModelMessageFunctionV2(BaseModelView view, FunctionID id, bool defaultEventActive)
        : base(view, id, defaultEventActive)
    {
        currentAnimData = (view as AnimationModelView)?.GetAnimInfoDefinition();
        (series, muscles) = (new MotionSeries(this), new WorkingMuscles(this));
    }

    /// <summary>Gets the place of the motion in its series.</summary>
    public Action<int>? SetCurrentArrowIndex { get; set; }

    /// <summary>Gets the series.</summary>
    public Action<List<Animation>>? InitData { get; set; }

    /// <summary>The page sets it before <see cref="OnIndexChanged"/>.</summary>
    public int currentArrowIndex
    {
        get => series.currentArrowIndex;
        set => series.currentArrowIndex = value;
    }

    /// <summary>Set before <see cref="AnimationHideJR"/>; at most one of the two is on.</summary>
    public bool HideOtherMuslue { get; set; }

    /// <summary>Set before <see cref="AnimationHideSelectJR"/>.</summary>
    public bool HideChooseMuslue { get; set; }

    /// <summary>The series and what is hidden in it belong to the page.</summary>
    public override Action? PrepareNewForm() => null;

    public override void UiInstance(bool isHorizontal) =>
        (CreatePage("AnimModelMessagePanelV", isHorizontal) as AnimModelMessageFgui)?.Bind(this);

    public override void UiInstanceAfter()
    {
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        if (!isHorizontal)
        {
            Show(new ModelDetailData
            {
                ModelMenuListData = [CreateInfoMenu(currentAnimData?.AmDescription ?? ""), .. muscles.Groups.Select(MenuOf)],
                operaMenuMode = OperaMenuModeChange.Null,
            });
            SetCurrentArrowIndex?.Invoke(currentArrowIndex);
            InitData?.Invoke(series.animationNoneList);
        }

        if (series.currentChooseModelData is { } muscle)
        {
            SceneManagement.instance.SendParaToNextScene("chooseModelData", muscle);
            if (muscles.FindMoving(muscle) is { Length: > 0 } moving)
            {
                Select(moving);
                Tell(SceneMessageCMD.ModelClick, moving);
            }
        }
    }

    public override void UiDispose()
    {
        base.UiDispose();
        series.Leave();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.SimpleSelectModelRMUpdate when para is not null && SelectedParts.NamesOf(para) is [{ Length: > 0 } name, ..]:
                ChooseOneModelMenu(name);
                break;
        }
    }

    /// <summary>Shows the motion at the chosen place of the series.</summary>
    public void OnIndexChanged() => series.OnIndexChanged(MotionSeries.ToAnimScene);

    /// <summary>Tells the host the name of a muscle that was selected.</summary>
    public void ChooseOneModelMenu(string name)
    {
        if (ModelView.GetModelByName(name) is null)
        {
            return;
        }

        Select(name);
        if (GetMessageInfoDatas([name]).FirstOrDefault() is { } muscle)
        {
            string chinese = muscles.ChineseOf(muscle.Chinese, muscle.ModelName);
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.jrAnimChinese, Kelto_DirFiles.ToSixteen(chinese) ?? "");
        }
    }

    public void AnimationHideSelectJR()
    {
        OnMenuClick(BuryKey.num_engine_rn_menu_hideSelect);
        HideOtherMuslue &= !HideChooseMuslue;
        muscles.Hide(currentModelNameList, hidesSelected: true, HideChooseMuslue);
    }

    public void AnimationHideJR()
    {
        OnMenuClick(BuryKey.num_engine_rn_menu_hideOther);
        HideChooseMuslue &= !HideOtherMuslue;
        muscles.Hide(currentModelNameList, hidesSelected: false, HideOtherMuslue);
    }

    private void Select(string name)
    {
        currentModelNameList.Clear();
        currentModelNameList.Add(name);
    }

    private ModelMenuItemData MenuOf(KeltoAnimDyeMenuDefinition group)
    {
        string icon = DyeIcons.Of(group.DyeId);
        return new ModelMenuItemData
        {
            Id = "info", Name = group.DyeName, IconUrl = icon + ".png", SelectIconUrl = icon + "_sel.png",
            Type = MenuType.LabelList, Data = muscles.LabelsOf(group),
        };
    }
}

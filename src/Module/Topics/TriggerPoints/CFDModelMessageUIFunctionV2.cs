/*
 * Shows the name and menus of a trigger point, which it reads from CFDDefined's current relation
 * instead of keeping its own copy. For Single, the menus are filled once the panel and the data
 * are ready. A SelectOneCfd message first stores the chosen point in the relation and then takes
 * the same path through ShowSecondSceneCfdMenu. That method refreshes the details and lets
 * InitCfdMenu set the panel for its orientation.
 */
namespace Kelto.Module;

/// <summary>Tells about the trigger point that the second scene shows or that is chosen there.</summary>
public class CFDModelMessageUIFunctionV2 : TopicMessageFunction
{
    private readonly ShowCfdType _curShowCfdType;

    public CFDModelMessageUIFunctionV2(BaseModelView view, FunctionID fid, ShowCfdType showType, bool active)
        : base(view, fid, active) => _curShowCfdType = showType;

    /// <summary>The pages of the panel's controller of that name.</summary>
    protected enum cfdMode
    {
        /// <summary>
        /// The order counts: SetCfdUIMode passes the member's number as the page index, so hide is
        /// 0, simple 1 and detail 2.
        /// </summary>
        hide,
        simple,
        detail,
    }

    protected override bool HasCross => _curShowCfdType != ShowCfdType.Single;

    protected override bool IsDeeper => _curShowCfdType != ShowCfdType.None;

    private static trigger_relation? Relation => CFDDefined.GetInstance().CurrentRelation;

    public override void UiInstanceAfter()
    {
        if (isHorizontal && Relation is not null)
        {
            SetCfdUIMode(cfdMode.detail);
        }

        base.UiInstanceAfter();
        if (IsDeeper && Relation is { } relation)
        {
            ChangeMainText(MultiLanguageSystem.Instance.Choose(relation.ch_name + "触发点", EnglishName.AsTitle(relation.en_name)));
        }

        if (!isHorizontal)
        {
            ui.On("Help", ShowAbout, mayLack: true);
            // IsDeeper is false just for None, so there the help can be seen and touched; for the
            // other types it is neither.
            ui.GetChild("Help")?.IsTouchable = !IsDeeper;
            ui.Show("Help", !IsDeeper, mayLack: true);
            Header?.On("closeMessage", CloseMessage, mayLack: true);
        }
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        if (_curShowCfdType == ShowCfdType.Single)
        {
            ShowSecondSceneCfdMenu();
        }
    }

    public override Action? PrepareNewForm()
    {
        Action? tellAgain = base.PrepareNewForm();
        return () =>
        {
            // The base tells its message again first, and then the horizontal panel returns to the
            // hide page, the one on which InitCfdMenu had left it.
            tellAgain?.Invoke();
            if (IsTelling && isHorizontal)
            {
                SetCfdUIMode(cfdMode.hide);
            }
        };
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.CancelSelect:
                SetMessageMode(ModeChooseType.Null);
                break;
            case SceneMessageCMD.SelectOneCfd:
                // Without an open relation there is nowhere to keep the choice, so the message is
                // dropped. A para of another type stores null, and ShowSecondSceneCfdMenu then
                // only logs and leaves the panel as it is.
                if (Relation is { } relation)
                {
                    relation.currentSubmodel = para as trigger_submodel;
                    ShowSecondSceneCfdMenu();
                }

                break;
            default:
                base.ReceiveMessage(source, cmd, para);
                break;
        }
    }

    /// <summary>The left and the right point share their menus.</summary>
    public void ShowSecondSceneCfdMenu()
    {
        if (Relation?.currentSubmodel is not { } trigger)
        {
            kelto_log.kelto_write_log("CFDScene Init Done");
            return;
        }

        // X_L and X_R both become X for the lookup, while the names shown are still those of the
        // chosen point.
        string number = trigger.trigger_no.Replace("_R", "").Replace("_L", "");
        RefreshDetailInfo(CfdModelMessageDefined.Instance.getMenuList(number), trigger.ch_name, trigger.en_name);
        InitCfdMenu(cfdMode.hide);
    }

    public void ChangeMainText(string text) => ui.Write("MainPageText", text);

    protected override void NullMenuChoose()
    {
        base.NullMenuChoose();
        if (Relation is not null)
        {
            // With a relation open, an empty choice keeps the horizontal panel on show1 but hides
            // the vertical one; without a relation the result of the base stands.
            setPanelActiveCtrlType(isHorizontal ? ShowPanelCtrlType.show1 : ShowPanelCtrlType.hide);
        }
    }

    protected override void CloseMessage()
    {
        SetMessageMode(ModeChooseType.Null);
        setPanelActiveCtrlType(ShowPanelCtrlType.hide);
        base.CloseMessage();
    }

    private static void ShowAbout() => EngineMessageManager.SendMessageToRn("Info");

    private void SetCfdUIMode(cfdMode mode) => ui.SetControllerIndex(nameof(cfdMode), (int)mode);

    private void InitCfdMenu(cfdMode mode)
    {
        if (isHorizontal)
        {
            SetMessageMode(ModeChooseType.SimpleAllMenu);
            SetCfdUIMode(mode);
        }
        else if (mode == cfdMode.hide)
        {
            // In the vertical form only the hide mode does anything; simple and detail would leave
            // the panel unchanged.
            SetMessageMode(ModeChooseType.SimpleAllMenu);
            setPanelActiveCtrlType(ShowPanelCtrlType.hide);
            SetNewDetialInfoCloseBtnStyle(HasCross);
        }
    }
}

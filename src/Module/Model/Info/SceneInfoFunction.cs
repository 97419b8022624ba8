/*
 * Shows the name of a scene's motion or model, a list of menus and the text of the chosen menu.
 * UiInstance builds the page and fills the menus, and PrepareNewForm yields an action that
 * restores the open menu. Choosing a menu fills and fits its text, switches the "SetActive"
 * controller to the area kept with the button and marks the button. Closing goes the other way:
 * the controller changes to hide, and its handler clears the mark. Stage messages only change the
 * name.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Names what a scene shows, with the menus of one model and the text of the chosen one.</summary>
public class SceneInfoFunction : BaseModelFunction
{
    private const int ShortText = 3;

    private readonly bool isSubScene;
    private readonly string? InitModelName;
    /// <summary>
    /// Null until UiInstance has run; Page and Menus rely on it, so nothing that touches them may
    /// be called earlier.
    /// </summary>
    private UIGcomponentAgent? CurrentGcomponent;
    private UiButton? choosedMenu;

    /// <summary>The stage that plays alone.</summary>
    private string? stage;

    /// <summary>The most that the page leaves to a text.</summary>
    private float textHeight;

    public SceneInfoFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
        : base(view, fid, defaultEventActive)
    {
        isSubScene = view is AnimationModelView;
        // Stays null when the previous scene left no string; the model's title and menus are then
        // skipped.
        InitModelName = GetPreScenePara("ShowMessageWithName") as string;
    }

    /// <summary>The motion whose phases the view shows.</summary>
    public KeltoAnimRelationDefinition? SceneData => ModelView is PhasesAnimationModelView
        ? KeltoAnimRelationDefined.GetInstance().GetRelationInfoByAmNo(ModelView.GetNoun())
        : null;

    /// <summary>
    /// A subclass that overrides this changes both the package that the page comes from and the one
    /// that its names are looked up in.
    /// </summary>
    protected virtual string PackageName => "LeftDetailMenu";

    private UiComponent Page => CurrentGcomponent!.TargetPanel;

    private IEnumerable<UiButton> Menus => ((UiList)Page.GetChild("MenuContentList")!).Children.OfType<UiButton>();

    public override void UiInstance(bool isHorizontal)
    {
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, isHorizontal ? "SceneNameInfoH" : "SceneNameInfoV", false,
            isHorizontal ? UIDisplayArea.Left : UIDisplayArea.Bottom, 30, AnchorPoint.Null);
        // Forgets the limit taken from an earlier page, so that FitText measures the new page's
        // text area on its first use.
        textHeight = 0;
        BindBack("hideBtn", !isHorizontal && isSubScene);
        BindBack("firstPage", !isHorizontal && !isSubScene);
        if (Page.GetController("SetActive") is { } area)
        {
            area.OnChanged.Set(() => FollowArea(area.SelectedIndex));
        }

        if (!isHorizontal && SceneData is { } motion)
        {
            Show(motion.AmChName);
        }

        // Comes after the motion's name, so a name left by the previous scene replaces it in the
        // same field.
        if (InitModelName is { Length: > 0 } model)
        {
            Show(GetPreScenePara("ShowCHName") as string ?? "");
            Page.Write("title", ModelView._kevrNoun?.nounName, mayLack: true);
            List<ModelMenu> menus = ModelMessageDefined.GetInstance().getMenuList(model, "");
            string about = (ModelView as AnimationModelView)?.GetAnimInfoDefinition()?.AmDescription ?? "";
            // The motion's description serves as the only menu when the model has none; with
            // neither, the list stays empty.
            FillMenus(menus.Count > 0 || about.Length == 0 ? menus : [InformationMenu.Of(about)]);
        }

        UiManager.SetBottomAdapter(Page);
        CurrentGcomponent.ChangeColor();
    }

    /// <summary>In a wide window the list of stages names a movement.</summary>
    public override Action? PrepareNewForm()
    {
        // Read now and kept as text, because the action looks for a button with the same label
        // among those on the page when it runs, not for the old button object.
        string? open = choosedMenu?.Text;
        return () =>
        {
            UiDisplay(InitModelName is { Length: > 0 } || (!UiManager.IsHorizontal && SceneData is not null));
            NameStage();
            if (Menus.FirstOrDefault(button => button.Text == open) is { } same)
            {
                Choose(same);
            }
            else
            {
                Page.SetControllerIndex("SetActive", (int)ShowPanelCtrlType.hide);
            }
        };
    }

    public override void UiDispose()
    {
    }

    /// <summary>A stage that plays alone gives the sheet its name.</summary>
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd is SceneMessageCMD.ChooseAnimationStage or SceneMessageCMD.UnChooseAnimationStage)
        {
            // Both the end of a stage and a parameter that is no string give null, and the name
            // falls back to the whole motion.
            stage = cmd == SceneMessageCMD.ChooseAnimationStage ? para as string : null;
            NameStage();
        }
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    /// <summary>
    /// Only text content opens an area, and its trimmed length decides which: " abc " counts 3 and
    /// gives show2, "abcd" or an empty text gives show1.
    /// </summary>
    private static ShowPanelCtrlType AreaOf(ModelMenu menu) => menu.content is not TextContent text ? ShowPanelCtrlType.hide
        : text.text.Trim().Length == ShortText ? ShowPanelCtrlType.show2
        : ShowPanelCtrlType.show1;

    private void NameStage()
    {
        if (SceneData is { } motion)
        {
            string name = motion.Children.Find(child => child.AmNo == stage)?.AmChName ?? motion.AmChName;
            Page.Write("chineseEnglish", UiPackage.Say(PackageName, name));
        }
    }

    private void Show(string name)
    {
        CurrentGcomponent!.Show();
        Page.Write("chineseEnglish", UiPackage.Say(PackageName, name));
    }

    private void BindBack(string child, bool isVisible)
    {
        Page.Show(child, isVisible);
        Page.On(child, () =>
        {
            kelto_log.kelto_write_log("退出场景");
            SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);
        });
    }

    private void FillMenus(List<ModelMenu> menus)
    {
        var list = (UiList)Page.GetChild("MenuContentList")!;
        list.RemoveChildrenToPool();
        foreach (ModelMenu menu in menus)
        {
            var button = (UiButton)list.AddItemFromPool()!;
            // The area is worked out once here; Choose casts addData without a check, so each
            // button in the list needs it set.
            button.DataB = new MenuItemData(menu) { addData = AreaOf(menu) };
            button.Data = "GP:Normal-Select";
            button.Icon = PackagedIcon.Of(menu.res_fy_icon_url);
            button.Text = menu.res_fy_name;
            button.OnClick.Set(() => Tap(button));
        }

        if (Menus.FirstOrDefault() is { } first)
        {
            Choose(first);
        }
    }

    /// <summary>A second touch on the chosen menu folds its text away.</summary>
    private void Tap(UiButton button)
    {
        if (button == choosedMenu)
        {
            // Only the controller is switched; FollowArea then clears the mark and choosedMenu, so
            // the next touch opens the text again.
            Page.SetControllerIndex("SetActive", (int)ShowPanelCtrlType.hide);
        }
        else
        {
            Choose(button);
        }
    }

    private void Choose(UiButton button)
    {
        var menu = (MenuItemData)button.DataB!;
        var area = (ShowPanelCtrlType)menu.addData!;
        if (menu.data?.content is TextContent text)
        {
            var holder = (UiComponent)Page.GetChild(area == ShowPanelCtrlType.show2 ? "ScrowText2" : "ScrowText")!;
            // The text must be set before FitText, which reads the height that it takes up.
            holder.GetChild("n0")!.Text = text.text.Trim();
            FitText(holder, Page.GetChild(area == ShowPanelCtrlType.show2 ? "DetailInfo2" : "DetailInfo")!);
        }

        // The switch comes before the mark: for a menu without text it can go to hide, where
        // FollowArea clears all marks, and Mark then sets this button's again.
        Page.SetControllerIndex("SetActive", (int)area);
        Mark(button);
    }

    /// <summary>In portrait the text rests on the menus, and the sheet begins above it.</summary>
    private void FitText(UiComponent holder, UiObject ground)
    {
        if (UiManager.IsHorizontal)
        {
            return;
        }

        // The first call takes the untouched height as the limit. Later calls keep it, since the
        // holder may have shrunk by then.
        textHeight = textHeight > 0 ? textHeight : holder.Height;
        // With a limit of 300, a holder of 300 at Y 100 and a text of 120, grown is -180: the
        // holder becomes 120 high at Y 280, its lower edge still at 400. A following text of 500
        // is capped at 300, so grown is 180 and the holder is back at Y 100.
        float grown = Math.Min(holder.GetChild("n0")!.Height, textHeight) - holder.Height;
        // The ground changes by the same amount as the holder, which keeps the margin between
        // them.
        foreach (UiObject part in (UiObject[])[holder, ground])
        {
            float bottom = part.Y + part.Height;
            part.Height += grown;
            part.Y = bottom - part.Height;
        }
    }

    private void FollowArea(int page)
    {
        if (page == (int)ShowPanelCtrlType.hide)
        {
            Mark(null);
        }
    }

    private void Mark(UiButton? chosen)
    {
        choosedMenu = chosen;
        // Goes through all buttons, so the one chosen before gets its normal icon and colour back;
        // null leaves none selected.
        foreach (UiButton button in Menus)
        {
            bool isChosen = button == chosen;
            var menu = (MenuItemData)button.DataB!;
            button.IsSelected = isChosen;
            button.Icon = PackagedIcon.Of(isChosen ? menu.select_icon_url : menu.res_fy_icon_url);
            CurrentGcomponent!.SetButtonColor(button, isChosen ? ButtonSate.Select : ButtonSate.Normal);
        }
    }
}

/*
 * Builds the tool bar and keeps its buttons in step with the scene. UiInstance creates the bar,
 * binds the buttons and hides what the content does not offer; WaitForUIInstanceAndDataLoad then
 * shows it and sets what depends on the model. Afterwards ReceiveMessage turns messages into
 * changes of single buttons. The flags for marks and the last undo state live here, not in the
 * bar, so that they can be applied again after a section closes or the form changes.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The tools of the acupuncture scenes, and of a few others that borrow them.</summary>
public partial class AcuLeftMenuFunction(BaseModelView view, FunctionID fid, AcuLeftType type, bool active, bool isPPTMode)
    : BaseModelFunction(view, fid, active), IChoosesFound
{
    private const string CutAnatomy = "ACUCutAnatomy";
    private const string AllMeridians = "QX101PLUS";

    /// <summary>
    /// Indexed by pen, in step with the texts 9, 10 and 11 that ChangeBrush looks up.
    /// </summary>
    private static readonly string[] IconURL = ["ui://mtsac62sl76p30", "ui://mtsac62s8drq10", "ui://mtsac62s8rse23"];

    /// <summary>Buttons that are gone in some content.</summary>
    private readonly List<string> FreeModeHideList = [];
    /// <summary>
    /// Null until UiInstance has run. Bar depends on it, so whatever uses Bar must come later,
    /// while UiDisplay tolerates null.
    /// </summary>
    private UIGcomponentAgent? CurrentGcomponent;
    private bool isHorizontal;
    /// <summary>
    /// The last state given to ShowUndo, kept so that the two buttons can return when a
    /// cross-section closes.
    /// </summary>
    private int undoState;
    /// <summary>
    /// Must agree with the marked state of the GDFC button. FollowSide and Touch go by this flag
    /// and not by the button.
    /// </summary>
    private bool isShowGDFC;
    private bool isShowBJD;

    public AcuLeftType Type { get; set; } = type;

    public bool isPPTMode { get; set; } = isPPTMode;

    /// <summary>Only the landscape form has a help button.</summary>
    public bool isHideHelpBtn { get; set; }

    /// <summary>How far the tools of a portrait window stand below their usual place, where a row of others comes first.</summary>
    public float Lowered { get; set; }

    protected virtual string PackageName => "firstPage";

    /// <summary>What the cut anatomy leaves out.</summary>
    protected virtual string[] HiddenInCutAnatomy => ["search", "GDFC", "BJD"];

    private string ComponentName => isHorizontal ? "ACU_L_H" : "ACU_L";

    private UiComponent Bar => CurrentGcomponent!.TargetPanel;

    private ACUModelView? acuModelView => ModelView as ACUModelView;

    private kevr_noun? Noun => GetScene().tempNoun;

    /// <summary>
    /// Lowered, isHideHelpBtn and Type are read here, so they must be set before this call to have
    /// an effect on the new bar.
    /// </summary>
    public override void UiInstance(bool isHorizontal)
    {
        this.isHorizontal = isHorizontal;
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, ComponentName, true, isHorizontal ? UIDisplayArea.Right : UIDisplayArea.Left, 20,
            isHorizontal ? AnchorPoint.Null : AnchorPoint.UP_Left);
        KeepInTitleRow("Previous");
        KeepInTitleRow("Next step");
        LowerTools();
        BindButtons();
        HideSetting();
        Bar.Show("brush", false);
        Bar.Show("help", !isHideHelpBtn, mayLack: true);
        Bar.Write("title", ModelView.GetNounName() ?? "", mayLack: true);
        ShowUndo(0);
        ChangeBrush(0);
        // Listing a name hides nothing yet; HideForContent does that, and only for the two kinds
        // of content below. A name listed twice merely hides the same button again.
        FreeModeHideList.Add("search");
        bool isPlus = Noun?.nounNo == AllMeridians;
        Bar.SetControllerIndex("Type", (int)(isPlus ? PlusType : Type));
        if (isPlus)
        {
            HideForContent();
        }

        if (Noun?.sceneType == CutAnatomy)
        {
            FreeModeHideList.AddRange(HiddenInCutAnatomy);
            HideForContent();
            ShowGuideOnce();
        }

        CurrentGcomponent.ChangeColor();
    }

    /// <summary>
    /// Reads the old bar now and applies it to the new one in the returned action, where Bar
    /// already means the new bar.
    /// </summary>
    public override Action? PrepareNewForm()
    {
        UiComponent before = Bar;
        // Copied, because UiInstance calls ShowUndo(0) and so overwrites the field while the new
        // bar is built.
        int undo = undoState;
        bool hasOrgan = Bar.GetChild("Organ") is { IsVisible: true };
        return () =>
        {
            // The page's state comes over first; the calls after it set the buttons whose
            // visibility is decided here.
            PageState.Carry(before, Bar);
            Bar.Show("Organ", hasOrgan);
            ShowUndo(undo);
            ShowOccluders();
            CurrentGcomponent!.ChangeColor();
        };
    }

    public override void UiDispose()
    {
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        CurrentGcomponent!.Show();
        if (isPPTMode && Bar.GetChild("search") is { } search)
        {
            CurrentGcomponent.DisableAndFade(search, false);
        }

        ShowOccluders();
        // The organs start visible only if the setting is 1, and never in the cut anatomy.
        if (World.Current.Settings.GetInt("AcuSZQ") == 1 && Noun?.sceneType != CutAnatomy)
        {
            ShowOrgans(true);
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.UpdateUndoRedoUI when para is int state:
                ShowUndo(state);
                break;
            case SceneMessageCMD.Reset:
                ResetBar();
                break;
            case SceneMessageCMD.ChangeColor when para is int index:
                ChangeBrushColour(index);
                break;
            case SceneMessageCMD.ChangeBurshIcon when para is int index:
                ChangeBrush(index);
                break;
            case SceneMessageCMD.SetAcu3DRightMenuState when AcuMenuState.Read(para) is { } menus:
                // The organ button goes away while the body's systems take the place of the
                // meridians.
                Bar.Show("Organ", !menus.state);
                break;
            case SceneMessageCMD.ShowPouMian:
                FollowSection(isOpen: true);
                break;
            case SceneMessageCMD.ClosePouMian:
                FollowSection(isOpen: false);
                break;
            case SceneMessageCMD.RefreshUIStatus:
                ShowOccluders();
                break;
            case SceneMessageCMD.RefeshJLSide:
                FollowSide();
                break;
            case SceneMessageCMD.RefeshSzqState:
                // Only the text "1" shows the organs. Other values, null included, hide them.
                ShowOrgans(para as string == "1");
                break;
            case SceneMessageCMD.CloseAcuSearch:
                UiDisplay(true);
                break;
        }
    }

    /// <summary>The type of the whole-body content.</summary>
    protected virtual AcuLeftType PlusType => AcuLeftType.Plus;

    /// <summary>In portrait the title row offers the settings.</summary>
    protected virtual void HideSetting() => Bar.Show("setting", isHorizontal);

    /// <summary>
    /// Marks the button and tells the model together, so that the two cannot drift apart.
    /// </summary>
    private void ShowOrgans(bool isShown)
    {
        Bar.Mark("Organ", isShown);
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.SetOrganActive, isShown);
    }

    /// <summary>Points and marks change to the side that was chosen in the settings.</summary>
    private void FollowSide()
    {
        // The line manager changes side first. Marks that are on are then switched off and on,
        // which draws them anew, and the flags keep their values.
        acuModelView?.LineManager.FollowSide();
        if (isShowGDFC)
        {
            acuModelView?.ShowGDFCF(false);
            acuModelView?.ShowGDFCF(true);
        }

        if (isShowBJD)
        {
            acuModelView?.ShowGDBJ(false);
            acuModelView?.ShowGDBJ(true);
        }
    }

    private void HideForContent() => FreeModeHideList.ForEach(name => Bar.Show(name, false));

    /// <summary>The row of the title keeps its size where the tools are scaled.</summary>
    private void KeepInTitleRow(string name)
    {
        // Undoes the bar's scaling for one button. With scale 1.25, width 1000 and X 900, the gap
        // of 100 becomes 80 and X 920; drawn at 1.25 the gap is 100 again. Y 60 under a bar at 20
        // becomes 32, and the button's own scale 0.8. The scale must not be zero.
        if (!isHorizontal && Bar.GetChild(name) is { } button)
        {
            float scale = Bar.Scale.X;
            button.X = Bar.Width - ((Bar.Width - button.X) / scale);
            button.Y = (button.Y - Bar.Y) / scale;
            button.Scale = new Vector2(1 / scale);
        }
    }

    /// <summary>In the cut anatomy the first steps would lead out of it.</summary>
    private void ShowUndo(int state)
    {
        // Stored even where the buttons are not offered.
        undoState = state;
        bool isOffered = Noun?.sceneType != CutAnatomy;
        Bar.Show("Previous", isOffered && PublicTools.GetUndoSelected(state));
        Bar.Show("Next step", isOffered && PublicTools.GetRedoSelected(state));
    }

    /// <summary>The tool is there only while something can cover the meridians.</summary>
    private void ShowOccluders()
    {
        // Without an acupuncture view the comparison with true fails, so isOffered is false. That
        // also keeps the next use of acuModelView from being reached with null.
        bool isOffered = Noun?.sceneType != CutAnatomy && acuModelView?.LineManager.IsExistYinCangZheDangCurrent() == true;
        Bar.Show("hide", isOffered);
        Bar.Mark("hide", isOffered && acuModelView!.LineManager.YinCangZheDangDisplaying);
    }

    /// <summary>On a cross-section only the pens work. Its way back and its panels reach up to where else skin fades out below the title.</summary>
    private void FollowSection(bool isOpen)
    {
        Bar.Show("titleFade", !isOpen, mayLack: true); // in large print other pages have it
        // Goes over the bar's direct children only. The second argument of DisableAndFade is
        // whether the button works, so an open section passes false.
        foreach (UiButton button in Bar.Children.OfType<UiButton>().Where(button => button.Name is not ("teach" or "brush")))
        {
            CurrentGcomponent!.DisableAndFade(button, !isOpen);
        }

        if (isOpen)
        {
            Bar.Show("Previous", false);
            Bar.Show("Next step", false);
            Bar.Show("hide", false);
        }
        else
        {
            // Opening hid these buttons outright, so closing works out their visibility again from
            // the kept undo state and the model.
            ShowUndo(undoState);
            ShowOccluders();
        }
    }

    private void ResetBar()
    {
        foreach (string name in (string[])["GDFC", "BJD", "teach", "Organ"])
        {
            Bar.Mark(name, false);
        }

        // Cleared along with the marks above, or the next click on either tool would switch it off
        // instead of on.
        isShowGDFC = isShowBJD = false;
        Bar.Show("brush", false);
        // Brings back the button that SetAcu3DRightMenuState may have hidden.
        Bar.Show("Organ", true);
        ShowUndo(0);
        ShowOccluders();
        if (Noun?.nounNo == AllMeridians)
        {
            HideForContent();
        }
    }

    private void ChangeBrush(int index)
    {
        // Accepts 0 to 2; another index leaves the brush as it is. Index 2 takes the third icon
        // and text 11.
        if (index >= 0 && index < IconURL.Length && Bar.GetChild("brush") is UiButton brush)
        {
            brush.Icon = IconURL[index];
            brush.Text = MultiLanguageSystem.Instance.GetTxtContent(9 + index);
        }
    }

    private void ChangeBrushColour(int index)
    {
        // The colour goes to the BG2 picture inside the brush. An index outside the palette, or a
        // missing part, changes nothing.
        if (index >= 0 && index < PenLooks.Colours.Length
            && (Bar.GetChild("brush") as UiComponent)?.GetChild("BG2") is UiPictureObject ground)
        {
            ground.Colour = PenLooks.Colours[index];
        }
    }

    private void LowerTools()
    {
        if (isHorizontal || Lowered == 0)
        {
            return;
        }

        // The layout must have both parts, as well as the back below, or this throws.
        foreach (string part in (string[])["tools", "normal"])
        {
            Bar.GetChild(part)!.Y += Lowered;
        }

        UiObject ground = Bar.GetChild("back")!;
        // Read before Y changes and written after it. With Lowered 40, a ground at 100 that has
        // grown from 600 to 640 ends at Y 140 with height 600, so its lower edge stays at 740.
        float height = ground.Height - Lowered; // its lower edge has followed the tools
        ground.Y += Lowered;
        ground.Height = height;
    }
}

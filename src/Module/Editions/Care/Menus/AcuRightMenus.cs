/*
 * Two side menus for acupuncture models, one of meridians and one of the points on a single
 * meridian or region. Taps go through an AcuMenuChoice to the model, and the marks are read back
 * from the model, so a menu holds no selection of its own. Undo, redo and RefreshUIStatus
 * therefore end by marking the rows anew. Each menu tags its undo records with its own type string
 * and ignores those of the other.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The meridians of the whole body.</summary>
public sealed class AcuSystemRightMenuFunction(ACUModelView view, FunctionID fid, bool active)
    : RightMultiLayerMenuBaseFunction<KeltoAcuJlBuweiDefinition>(view, fid, active)
{
    private const string AcuSelect = "AcuSelect";

    private readonly AcuMenuChoice choice = new(view, fid, AcuSelect);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            // Both the type tag and the data type must fit; a record of another menu falls through
            // untouched.
            case SceneMessageCMD.UnDo when para is EventRecord { type: AcuSelect, data: KeltoSelectClickBackEvent step }:
                choice.Undo(step);
                Refresh();
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { type: AcuSelect, data: KeltoSelectClickBackEvent step }:
                choice.Redo(step);
                Refresh();
                break;
            case SceneMessageCMD.RefreshUIStatus:
                Refresh();
                break;
            case SceneMessageCMD.ShowPouMian or SceneMessageCMD.ClosePouMian:
                // ShowPouMian always gives false and hides the menu; ClosePouMian brings it back
                // only if AnatomyFlag is not set.
                UiDisplay(cmd == SceneMessageCMD.ClosePouMian && !view.AnatomyFlag);
                break;
        }
    }

    protected override IEnumerable<(string Name, KeltoAcuJlBuweiDefinition Entry)> Entries() => AcuMenuChoice.MeridiansOf(view);

    /// <summary>
    /// Any status other than the two named here is drawn as hidden.
    /// </summary>
    protected override MultiLayerState StateOf(KeltoAcuJlBuweiDefinition entry) => choice.StatusOf(entry) switch
    {
        ACUStatus.Selelct => MultiLayerState.Chosen,
        ACUStatus.Show => MultiLayerState.Shown,
        _ => MultiLayerState.Hidden,
    };

    protected override void Tap(UiButton item, KeltoAcuJlBuweiDefinition entry) => choice.Tap(entry);
}

/// <summary>The acupoints of one meridian or region. The meridian stands first and can be chosen as a whole.</summary>
public sealed class AcuRightGroupMenuFunction(ACUModelView view, FunctionID fid, bool active)
    : RightMenuBaseFunction<string>(view, fid, active, "RightGroupMenu")
{
    private const string AcuQiuLineSelect = "AcuQiuLineSelect";

    private readonly AcuMenuChoice choice = new(view, fid, AcuQiuLineSelect);

    /// <summary>
    /// Null when the list is empty; the title is then blank and a tap on it does nothing.
    /// </summary>
    private KeltoAcuJlBuweiDefinition? Meridian => view.JlBuweiList.FirstOrDefault();

    private UiButton Title => (UiButton)((UiComponent)Page.GetChild("content")!).GetChild("GroupItem")!;

    /// <summary>A region is only the heading of its points.</summary>
    private bool IsLine => view.GetMenuType() == ACUMenuType.JL;

    /// <summary>
    /// PrepareNewForm hands out this method to run again for a new form, so its steps must bear
    /// repetition. The title is set up before the base call, which fills the rows and marks them
    /// together with the title.
    /// </summary>
    public override void WaitForUIInstanceAndDataLoad()
    {
        Title.Text = Meridian?.LabelA ?? "";
        Title.IsTouchable = IsLine;
        Title.OnClick.Set(TapTitle);
        base.WaitForUIInstanceAndDataLoad();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.UnDo when para is EventRecord { type: AcuQiuLineSelect, data: KeltoSelectClickBackEvent step }:
                choice.Undo(step);
                // Besides the marks, the list has to scroll, because the point that undo brings
                // back may be out of sight.
                FollowModel();
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { type: AcuQiuLineSelect, data: KeltoSelectClickBackEvent step }:
                choice.Redo(step);
                FollowModel();
                break;
            case SceneMessageCMD.RefreshUIStatus:
                FollowModel();
                break;
            case SceneMessageCMD.ShowPouMian or SceneMessageCMD.ClosePouMian:
                UiDisplay(cmd == SceneMessageCMD.ClosePouMian && !view.AnatomyFlag);
                break;
        }
    }

    /// <summary>
    /// The sphere name is the entry, since that is what the model reports as the selected point; a
    /// missing AcuNoun gives an empty menu list.
    /// </summary>
    protected override IEnumerable<(string Name, string Entry)> Entries() =>
        ACUQiuMenuListPanel.ListedEntries(view.AcuNoun?.MenuList ?? "", false).Select(point => (point.Name, point.Sphere));

    protected override void Mark(UiButton item, string entry)
    {
        item.IsSelected = IsChosen(entry);
        // The title is not a row, so its mark is renewed along with those of the rows. It is lit
        // only for a meridian chosen as a whole.
        Title.IsSelected = IsLine && Meridian is { } meridian && choice.StatusOf(meridian) == ACUStatus.Selelct;
    }

    protected override void Tap(UiButton item, string entry)
    {
        if (IsChosen(entry))
        {
            SendMessageInModelView(FunctionID.AcuBottomMenu, SceneMessageCMD.AcuQiuSelect, entry); // its text may be closed
        }
        else
        {
            // No refresh is needed here: the click handler of the base class does it after Tap.
            choice.Choose(new KeltoSelectInformation(KeltoSelectType.ACUPointFoucs, entry));
        }
    }

    /// <summary>
    /// The right-hand twin counts as the same entry: for the sphere "X" both "X" and "X_R" match.
    /// With no point selected nothing matches.
    /// </summary>
    private bool IsChosen(string sphere) => view.LineManager.CurrentSelectPointName is { Length: > 0 } chosen
        && (chosen == sphere || chosen == sphere + "_R");

    private void FollowModel()
    {
        Refresh();
        ScrollTo(IsChosen);
    }

    private void TapTitle()
    {
        if (Meridian is { } meridian)
        {
            // A second tap lets the meridian go by choosing None; otherwise the whole line is
            // chosen by its number.
            choice.Choose(choice.StatusOf(meridian) == ACUStatus.Selelct
                ? new KeltoSelectInformation(KeltoSelectType.None, "")
                : new KeltoSelectInformation(KeltoSelectType.ACULine, AcuMenuChoice.NumberOf(meridian)));
            // The title's tap does not pass through the row handler, so it has to refresh by
            // itself.
            Refresh();
        }
    }
}

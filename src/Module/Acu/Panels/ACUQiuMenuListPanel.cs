/*
 * Lists the acupoints that belong to a model view and keeps the list in step with the selection.
 * BaseAwake finds the frame and the title, then Init stores the view and hands its first command
 * to ReceiveMessage, which serves later commands too. InitUIMenu rebuilds menuList and the buttons
 * from the view's text, and MarkPoint uses menuList to get from a sphere to its entry. When Init
 * gets no such data in the older view, RefreshUI fills the list instead.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The acupoints of one meridian, region or train. Its title chooses the whole meridian.</summary>
public sealed partial class ACUQiuMenuListPanel : BasePanel
{
    private const string AcuQiuLineSelectString = "AcuQiuLineSelect";
    private const int BelowPages = -2;
    private const float SecondsToRelease = 0.2f;

    /// <summary>The entries: a sphere and its name.</summary>
    private readonly List<(string Sphere, string Name)> menuList = [];
    /// <summary>
    /// Stays null in the older view, where InitUIMenu and RefreshRMMenuStatus then return at once.
    /// </summary>
    private ACUModelView? acuModelView;
    private MenuItemUIManager menuItemUIManager = null!;
    private MenuItemUI TitleMenu = null!;

    /// <summary>
    /// Usable only after BaseAwake, which sets menuItemUIManager.
    /// </summary>
    private SceneObject Frame => menuItemUIManager.Object;

    /// <summary>
    /// The view's IndexNo is part of the name, so views with different numbers do not cancel each
    /// other's timers.
    /// </summary>
    private string ReleaseTimer => "WaitForAcuQiuLineMenuClick" + acuModelView?.IndexNo;

    private KeltoAcuJlBuweiDefinition? Meridian => acuModelView?.JlBuweiList.FirstOrDefault();

    public override void BaseAwake()
    {
        base.BaseAwake();
        SceneObject frame = Object.Find("Image")!;
        menuItemUIManager = frame.GetOrAdd<MenuItemUIManager>();
        TitleMenu = new MenuItemUI(frame.Shown<UiComponent>("TitleBtn")!);
        frame.OnClick("Next", menuItemUIManager.NextPage);
        if (!Object.IsWide())
        {
            frame.Find("Items")!.Add<AboveBar>();
        }
    }

    public override void SetDepth() => _uiCanvas!.Order = BelowPages;

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        // The array holds the view, the command and the command's parameter, in this order. A
        // resumed panel keeps its contents.
        if (!isResume && data is object?[] { Length: 3 } values)
        {
            acuModelView = values[0] as ACUModelView;
            // Made before the command is handled, because undo and redo commands need it.
            choice = acuModelView is null ? null : new AcuMenuChoice(acuModelView, FunctionID.AcuQiuRightMenu, AcuQiuLineSelectString);
            ReceiveMessage((SceneMessageCMD)values[1]!, values[2]);
        }
        else if (!isResume && IsOlder)
        {
            RefreshUI();
        }
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        // A command whose parameter has the wrong type matches no case and is ignored.
        switch (cmd)
        {
            case SceneMessageCMD.Init:
                InitUIStyle(para is AcuQiuMenuListType.Indent);
                InitUIMenu();
                break;
            case SceneMessageCMD.Reset:
                InitUIMenu();
                break;
            case SceneMessageCMD.UnDo when para is EventRecord { data: KeltoSelectClickBackEvent step }:
                choice?.Undo(step);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { data: KeltoSelectClickBackEvent step }:
                choice?.Redo(step);
                break;
            case SceneMessageCMD.AcuQiuSelect when para is string sphere:
                MarkPoint(sphere);
                break;
            case SceneMessageCMD.AcuPaiSelect when para is SceneObject plate:
                // A plate is marked through the first sphere of its group, as the entries know
                // only spheres.
                MarkPoint(plate.Parent?.Get<acuParentCtrl>()?.qiu.FirstOrDefault()?.Name ?? "");
                break;
            case SceneMessageCMD.RefreshUIStatus:
                RefreshRMMenuStatus();
                break;
        }
    }

    /// <summary>Shows an acupoint as chosen; the model has it already.</summary>
    private void MarkPoint(string sphere)
    {
        // A sphere ending in "_R" also matches the entry without the ending: "abc_R" finds both
        // "abc_R" and "abc". Without the ending both texts are equal.
        string plain = sphere.EndsWith("_R", StringComparison.Ordinal) ? sphere[..^2] : sphere;
        foreach ((_, string name) in menuList.FindAll(entry => entry.Sphere == sphere || entry.Sphere == plain))
        {
            kelto_log.kelto_write_log("click menu content: " + name);
            menuItemUIManager.SelectMenuWithTitle(name, false);
        }
    }

    /// <summary>Scenes without the switch to the anatomy have its room.</summary>
    private void InitUIStyle(bool isIndent)
    {
        if (isIndent)
        {
            CanvasRect rect = Frame.Get<CanvasRect>()!;
            // Only one coordinate is replaced, X in the wide form and Y in the upright one, so the
            // other keeps its value from the panel.
            rect.AnchoredPosition = Object.IsWide()
                ? rect.AnchoredPosition with { X = 160 }
                : rect.AnchoredPosition with { Y = -166 };
        }
    }

    private void InitUIMenu()
    {
        if (acuModelView is not { } view)
        {
            return;
        }

        // Both the buttons and menuList are emptied, since Reset runs this again and the code
        // below only adds.
        menuItemUIManager.Clear();
        menuList.Clear();
        // Only "ACU_DONG" scenes merge points of the same name; elsewhere each different pair is
        // kept.
        menuList.AddRange(ListedEntries(view.AcuNoun?.MenuList ?? "", view.Scene.tempNoun?.sceneType == "ACU_DONG"));
        string title = Meridian?.LabelA ?? "";
        bool isLine = view.GetMenuType() is ACUMenuType.JL or ACUMenuType.AnatomyTrain;
        Frame.Find("TitleBtn")!.IsOn = isLine;
        // The plain title shows only for the Point type, so a type that is neither Point nor a
        // line shows no title at all.
        Frame.Find("TitleBtn2")!.IsOn = view.GetMenuType() == ACUMenuType.Point;
        Frame.Shown<UiComponent>("TitleBtn2")!.Text = title;
        if (isLine)
        {
            menuItemUIManager.BindTitle(TitleMenu, title, ChooseTitle);
            // The title starts as active, since the whole line is the state at the beginning.
            TitleMenu.SetButtonActive(true);
        }

        foreach ((string sphere, string name) in menuList)
        {
            menuItemUIManager.CreateOneMenuWithData(name, isChosen => ChoosePoint(sphere, isChosen));
        }

        // The button for more entries appears only when one page is too short: a list exactly as
        // long as MenuShowLength has none.
        Frame.Find("Next")!.IsOn = menuList.Count > menuItemUIManager.MenuShowLength;
    }

    /// <summary>
    /// The pairs of "sphere#name,…", each once. Of points that share a name, as some have several spots, the first stays.
    /// </summary>
    internal static IEnumerable<(string Sphere, string Name)> EntriesOf(string list, bool oneForEachName)
    {
        // Parts without "#" are dropped, so an empty list gives no entries. "a#X,b#X,a#X" becomes
        // a and b with the name X, or only a when each name may come once.
        var entries = list.Split(',').Select(entry => entry.Split('#')).Where(entry => entry.Length > 1)
            .Select(entry => (Sphere: entry[0], Name: entry[1]));
        return oneForEachName ? entries.DistinctBy(entry => entry.Name) : entries.Distinct();
    }

    /// <summary>The same with names in the user's language.</summary>
    internal static IEnumerable<(string Sphere, string Name)> ListedEntries(string list, bool oneForEachName) =>
        EntriesOf(list, oneForEachName).Select(static entry => (entry.Sphere, KeltoAcuSubmodelDefined.ListedName(entry.Sphere, entry.Name)));
}

/*
 * Builds the nerve panel and carries its state. BaseAwake finds the widgets, creates the items and
 * binds the listeners; a derived class then calls TakeRows to pair rows with buttons, without
 * which a click has no nerve to act on. ShowAsIn copies choice, text and open item from another
 * panel, and ResetPanel clears them. The minimal view only turns parts of the panel off and on,
 * leaving the choice as it is.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Twelve nerves to choose from. Of the chosen one it tells names and text, and shows its path, what it reaches or its
/// fibres, one at a time. A class below brings that to the model.
/// </summary>
public abstract partial class CranialNerveMenuPanel : BasePanel
{
    /// <summary>
    /// Names of the button objects; their order decides which row each button gets.
    /// </summary>
    private static readonly string[] numerals = ["Ⅰ", "Ⅱ", "Ⅲ", "Ⅳ", "Ⅴ", "Ⅵ", "Ⅶ", "Ⅷ", "Ⅸ", "Ⅹ", "Ⅺ", "Ⅻ"];
    /// <summary>
    /// Names of the swatch objects, which must exist in both layouts. The index is the bit in
    /// xianwei_btns, so reordering them changes which colours a nerve shows.
    /// </summary>
    private static readonly string[] swatches = ["red", "yellow", "blue", "Lightblue", "LighGreen", "DarkGreen", "red1"];

    private readonly List<CranialNerveUiMenuItem> _cnRightMenuItems = [];
    private SceneObject[] _colorG = [];
    /// <summary>
    /// Set in BaseAwake like the items below; nothing here may be used earlier.
    /// </summary>
    private TopicInfoBlock info = null!;
    private BottomItem _lujing = null!;
    private BottomItem _fenbu = null!;
    private BottomItem _chengfen = null!;
    /// <summary>
    /// The item found open at the last switch, to be closed when another opens.
    /// </summary>
    private BottomItem? _oldSelectBottomUi;
    private SubmodelDefinition? _curSelectModelDef;
    private List<CranialNerveDefiniton> _infoList = [];
    /// <summary>
    /// The btnsId of the nerve whose distribution is shown, or empty.
    /// </summary>
    private string _currentBtnIdOfFenBuMode = "";

    /// <summary>The current nerve's button.</summary>
    private CranialNerveUiMenuItem? Current { get; set; }

    /// <summary>In the order of the buttons.</summary>
    protected abstract List<CranialNerveDefiniton> Rows { get; }

    private BottomItem[] NerveItems => [_lujing, _fenbu, _chengfen];

    private SceneObject RightMenu => Object.Find("RightMenu")!;

    private SceneObject LeftMenu => Object.Find("LeftMenu")!;

    /// <summary>
    /// The button that leaves the minimal view. Its being on also marks that view as active, which
    /// ShowAsIn reads.
    /// </summary>
    private SceneObject LeaveMinimal => Object.Find(Object.IsWide() ? "button_JJ/button-CG" : "button_JJ")!;

    public override void BaseAwake()
    {
        base.BaseAwake();
        bool isWide = Object.IsWide();
        info = new TopicInfoBlock(Object, "RightMenu/button-back");
        _lujing = info.Item("LuJing", null);
        _fenbu = info.Item("FenBu", null);
        _chengfen = info.Item("ChengFen", "compositionContent");
        SceneObject kinds = Object.Find(isWide ? "compositionContent" : "compositionContent/Content")!;
        _colorG = [.. swatches.Select(name => kinds.Find(name)!)];
        SceneObject tiles = isWide ? RightMenu.Find("SceneObject-rightMenu")! : RightMenu;
        foreach (string numeral in numerals)
        {
            CranialNerveUiMenuItem item = tiles.Find(numeral)!.GetOrAdd<CranialNerveUiMenuItem>();
            item.Clicked = Click;
            _cnRightMenuItems.Add(item);
        }

        Bind();
    }

    public override void RefreshUI()
    {
        // The order matters: the first call writes the tapped part's text, and the second keeps it
        // without a current nerve and writes over it with one.
        RefreshBottomUIByClickModel();
        RefrashBottomUIByRightMenu();
    }

    protected abstract void OnBackClick();

    /// <summary>A language may have brought new rows.</summary>
    protected void TakeRows()
    {
        // Compares references. If a reading has refilled the same list, its first row is a new
        // object while the button still holds the old one, so the rows are handed out again.
        if (_infoList.Count > 0 && _cnRightMenuItems[0].info == _infoList[0])
        {
            return;
        }

        _infoList = Rows;
        // Stops at the shorter of the two; with 10 rows the last two of the twelve buttons keep
        // the info they had.
        for (int i = 0; i < Math.Min(_infoList.Count, _cnRightMenuItems.Count); i++)
        {
            _cnRightMenuItems[i].info = _infoList[i];
        }
    }

    /// <summary>The same nerve or part is told about, with the same item open.</summary>
    protected void ShowAsIn(CranialNerveMenuPanel other)
    {
        // Buttons are matched by position, which works because each panel adds them in the order
        // of the numerals.
        foreach ((CranialNerveUiMenuItem item, CranialNerveUiMenuItem same) in _cnRightMenuItems.Zip(other._cnRightMenuItems))
        {
            SetLook(item, same.currentState);
            Current = same == other.Current ? item : Current;
        }

        _curSelectModelDef = other._curSelectModelDef;
        info.Show(_curSelectModelDef);
        // Runs before any item is opened, because it closes or opens the description and shows the
        // items only for a current nerve.
        RefrashBottomUIByRightMenu();
        info.OpenAsIn(other.info);
        foreach ((BottomItem item, BottomItem same) in NerveItems.Zip(other.NerveItems))
        {
            if (same.IsSelected)
            {
                // Opening may run the item's handler and so send messages to the model;
                // CranialNerveUiPanel holds them back by having no view meanwhile.
                item.OpenContent();
            }
        }

        // Copied after the steps above, since the handlers and the refresh can change it.
        _currentBtnIdOfFenBuMode = other._currentBtnIdOfFenBuMode;
        if (other.LeaveMinimal.IsOn)
        {
            JiJianBtnClick();
        }
    }

    protected void ResetPanel()
    {
        // Closed while Current is still set, so that the handlers can reach that nerve's parts.
        ResetBottomMenuEventState();
        _cnRightMenuItems.ForEach(item => SetLook(item, CNState.Black));
        Current = null;
        RefreshUI();
    }

    protected virtual void ResetBtnClick()
    {
        ResetPanel();
        // The model is reset last, since ResetPanel still sends messages that show and hide parts.
        UIFunction.instance?.ResetModel();
    }

    private void Bind()
    {
        bool isWide = Object.IsWide();
        info.FaYin.OnClick.Set(info.Speak);
        info.Back.OnClick.Set(OnBackClick);
        // NavBack may be missing; the other buttons are required in their layout.
        Object.Find("NavBack")?.Get<CanvasButton>()?.OnClick.Set(OnBackClick);
        LeftMenu.Find(isWide ? "button-reset" : "BG/SceneObject/Button-reset")!.Get<CanvasButton>()!.OnClick.Set(ResetBtnClick);
        LeftMenu.Find("Button-Brush")!.Get<CanvasButton>()!.OnClick.Set(
            () => UIFunction.instance?.EnterOrExitBrushMode(true, [Object]));
        SceneObject enter = isWide ? Object.Find("button_JJ/Button-ClearMenu")! : LeftMenu.Find("BG/SceneObject/Button-ClearMenu")!;
        enter.Get<CanvasButton>()!.OnClick.Set(JiJianBtnClick);
        LeaveMinimal.Get<CanvasButton>()!.OnClick.Set(ClearJiJianBtnClick);
        info.Description.AddOpenAndCloseListener(OpenDescription, CloseDescription);
        _lujing.AddOpenAndCloseListener(OpenPath, ClosePath);
        _fenbu.AddOpenAndCloseListener(OpenDistribution, CloseDistribution);
        _chengfen.AddOpenAndCloseListener(OpenFibres, CloseFibres);
    }

    private void JiJianBtnClick()
    {
        LeaveMinimal.IsOn = true;
        // No item is closed here, so ClearJiJianBtnClick can tell from IsSelected what to bring
        // back.
        foreach (string part in (string[])["RightMenu", "LeftMenu", "BottomMenu", "TextContent", "compositionContent"])
        {
            Object.Find(part)!.IsOn = false;
        }
    }

    private void ClearJiJianBtnClick()
    {
        LeaveMinimal.IsOn = false;
        RightMenu.IsOn = LeftMenu.IsOn = true;
        // Brings back only what the present state calls for: on the wide layout the bottom menu
        // needs something to tell, and the two contents need their item open.
        Object.Find("BottomMenu")!.IsOn = !Object.IsWide() || IsTelling;
        Object.Find("TextContent")!.IsOn = info.Description.IsSelected;
        Object.Find("compositionContent")!.IsOn = _chengfen.IsSelected;
    }
}

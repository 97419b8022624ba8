using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Tells about what was picked on the model last: its name, its menus, and what lies behind the chosen one. It never
/// decides what was picked. It remembers what it showed before, so that a step back finds it.
/// </summary>
public abstract partial class BottomBar : Component
{
    /// <summary>Below these objects of its panel.</summary>
    private const string Sheet = "Sheet/";

    private readonly ResRelationDaoImpl relations = new();

    /// <summary>What the bar shows: "", "firstPage", "acu", "selectLineName", "nerve", "kayadian", "yinxiangbuwei", "PouMian" or "model".</summary>
    public string currSence { get; set; } = "";

    /// <summary>The row of menus. The bar is seen as long as it is on.</summary>
    public SceneObject BottomMenu { get; private set; } = null!;

    public bool IsBottomInfoPanelShow => BottomMenu.IsOn;

    public BarTextContent TextContent { get; private set; } = null!;

    public ZhiPeiContent ZhiPeiContent { get; private set; } = null!;

    public VideoContent VideoContent { get; private set; } = null!;

    /// <summary>Related contents; only the bar of scenes has them.</summary>
    public ViewListContent? viewListContent { get; private set; }

    public PouMianContent PouMianContent { get; private set; } = null!;

    /// <summary>A cross-section opens, and closes.</summary>
    public Action? PoumianOpenEvent { get; set; }

    public Action? PoumianCloseEvent { get; set; }

    /// <summary>Controls the nerves that bones and muscles trap, where the content has them.</summary>
    public ITrappedNerves? TrappedNerves { get; set; }

    protected bool IsHorizontal => Object.IsWide();

    protected static kevr_noun? Noun => PublicData.instance.kevrNoun;

    protected string AcuNameText
    {
        get => AcuName.Text;
        set => Write(AcuName, value);
    }

    protected string AcuNoText
    {
        get => AcuNo.Text;
        set => Write(AcuNo, value);
    }

    private SceneObject PanelA { get; set; } = null!;

    private SceneObject? PanelB { get; set; }

    private CanvasText AcuName { get; set; } = null!;

    private CanvasText AcuNo { get; set; } = null!;

    protected override void Created()
    {
        PanelA = Object.Find(Sheet + "PanelA")!;
        PanelB = Object.Find(Sheet + "PanelB");
        BottomMenu = Object.Find(Sheet + "BottomMenu")!;
        AcuName = Object.Find(Sheet + "PanelA/Names/AcuName")!.Get<CanvasText>()!;
        AcuNo = Object.Find(Sheet + "PanelA/Names/AcuNo")!.Get<CanvasText>()!;
        SceneObject? cross = Object.Find(Sheet + "PanelA/CloseBtn");
        TextContent = new BarTextContent(Object.Find(Sheet + "TextContent")!, cross);
        ZhiPeiContent = new ZhiPeiContent(PanelB);
        VideoContent = new VideoContent();
        viewListContent = Object.Find(Sheet + "ViewList") is { } list ? new ViewListContent(list, cross) : null;
        PouMianContent = PouMianContent.On(Object);
        cross?.Get<CanvasButton>()?.OnClick.Set(CloseContent);
        BindTools();
        TextContent.activeCallback = PlaceNames;
        clearAllData();
    }

    /// <summary>An empty sheet goes.</summary>
    protected override void LateTick() =>
        Object.Find("Sheet")!.IsOn = PanelA.IsOn || PanelB is { IsOn: true } || (BottomMenu.IsOn && ListView.ChildCount > 0);

    private void CloseContent()
    {
        closeSubWin();
        RefashMenuItemList(null);
    }

    /// <summary>Name and code share a line until a text opens below them.</summary>
    private void PlaceNames(bool isTextOpen)
    {
        CanvasRow names = Object.Find(Sheet + "PanelA/Names")!.Get<CanvasRow>()!;
        (names.Direction, names.Gap) = isTextOpen || IsHorizontal ? (UiDirection.Column, 0) : (UiDirection.Row, 20);
    }

    private void Write(CanvasText label, string text)
    {
        label.Text = text;
        label.Object.IsOn = !string.IsNullOrWhiteSpace(text);
        bool isAlone = !AcuName.Object.IsOn; // what has no code stands in its line
        (AcuNo.FontSize, AcuNo.IsBold) = isAlone ? (IsHorizontal && !UiPackage.IsOwnLanguage ? 34 : 50, true) : (38, false);
        CanvasTone tone = AcuNo.Object.Get<CanvasTone>()!;
        tone.Name = isAlone ? "text" : "text-soft";
        tone.Apply();
    }
}

/// <summary>What the bar asks of the view of trapped nerves.</summary>
public interface ITrappedNerves
{
    /// <summary>Shows the places at which the present nerve can be trapped.</summary>
    void ShowKAYAModel();

    /// <summary>Shows the muscles that trap it, or hides them again.</summary>
    void ShowKaYaMuscle(string muscles);

    /// <summary>Shows the muscles that it supplies, or hides them again.</summary>
    void ShowConnectMuscle(string muscles);

    /// <summary>Shows the region that suffers.</summary>
    void ShowQY();

    /// <summary>Back to the nerve.</summary>
    void BackSJ();

    /// <summary>Back to the places.</summary>
    void BackKY();
}

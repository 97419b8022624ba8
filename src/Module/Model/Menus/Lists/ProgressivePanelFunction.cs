using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A panel that shows trees in columns and hands on what was chosen there.</summary>
public abstract class ProgressivePanelFunction : BaseSceneFunction
{
    private const string OverBody = "StudyModeCatalog";
    private const string WithoutBody = "StudyList";
    private const float Overlap = 24;

    protected ProgressivePanelFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
        : base(scene, fid, defaultEventActive) => _defaultEventActive = defaultEventActive;

    protected string PageName { get; set; } = OverBody;

    /// <summary>The page's name, by which others find it.</summary>
    protected string objName { get; set; } = "";

    /// <summary>What belongs to the last choice.</summary>
    protected object? data { get; set; }

    /// <summary>The last choice was an entry with nothing below it.</summary>
    protected bool IsSend { get; set; }

    protected bool _isHorizontal { get; private set; }

    protected UIGcomponentAgent? _currentGcomponent { get; private set; }

    protected UiObject title => Part("title");

    protected UiObject NavPrefix => Part("NavPrefix");

    protected UiObject NavContent => Part("NavContent");

    protected UiList MainList => (UiList)Part("list");

    private protected ProgressiveColumns Columns { get; private set; } = null!;

    public override void UiDisplay(bool visible) => _currentGcomponent?.SetShown(visible);

    public virtual void SetAdapter() => _currentGcomponent!.SetTopExtend("TitleBg");

    /// <summary>Classes below use <see cref="data"/> then.</summary>
    public virtual void SelectConfirm() => UiDisplay(false);

    protected void MakePanel(UIDisplayArea area, int order, Action back, Action reset)
    {
        _isHorizontal = UiManager.IsHorizontal;
        if (PageName == OverBody && Scene.modelViewList.Count == 0)
        {
            PageName = WithoutBody;
        }

        _currentGcomponent = UiManager.CreateGcomponentAgent(
            this, PageName, _isHorizontal ? "MainList_H" : "MainList_V", _defaultEventActive, area, order, AnchorPoint.Null);
        if (objName.Length > 0)
        {
            _currentGcomponent.TargetPanel.Name = objName;
        }

        var ground = (UiGraph)Part("BG");
        if (Scene.modelViewList.Count == 0)
        {
            ground.SetSize(_currentGcomponent.TargetPanel.Width, _currentGcomponent.TargetPanel.Height); // no body that it could hide
            ground.SetPosition(0, 0);
        }

        Columns = new ProgressiveColumns(MainList, ground, Choose);
        _currentGcomponent.AddEvent("back", PanelEventType.Onclick, back);
        _currentGcomponent.AddEvent("reset", PanelEventType.Onclick, reset);
        _currentGcomponent.AddEvent("confirm", PanelEventType.Onclick, SelectConfirm);
        SetAdapter();
    }

    /// <summary>An entry was touched; the level below it already stands.</summary>
    protected abstract void OnChosen(ProgressiveListItem node);

    protected void SuitListSize()
    {
        Columns.Fit(_isHorizontal);
        if (_currentGcomponent!.TargetPanel.GetChild("sheet") is { } sheet && Columns.Count > 0)
        {
            float right = sheet.X + sheet.Width;
            sheet.X = MainList.X + MainList.GetChildAt(0).Width - Overlap; // all levels but the first stand on it
            sheet.Width = right - sheet.X;
        }
    }

    protected UiObject Part(string name) => _currentGcomponent!.TargetPanel.GetChild(name)!;

    private void Choose(ProgressiveListItem node)
    {
        OnChosen(node);
        SuitListSize();
        _currentGcomponent!.ChangeColor();
    }
}

/*
 * Runs a panel for a single tree. UiInstance has to come first, because the title and the
 * navigation texts are looked up in the panel it makes; InitializePanelList then stores the tree
 * and lets ResetState fill the columns. From there a touch passes through the columns to OnChosen,
 * which sets IsSend, data and the path text.
 */
namespace Kelto.Module;

/// <summary>One tree in columns, with the path of the choice above them.</summary>
public abstract class BaseProgressiveListFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : ProgressivePanelFunction(scene, fid, defaultEventActive)
{
    private const string Arrow = " > ";

    protected ProgressiveListData? CurrentprogressiveListData { get; private set; }

    /// <summary>Shows the path or hides it.</summary>
    protected bool IsNavContent
    {
        set => NavPrefix.IsVisible = NavContent.IsVisible = value;
    }

    public override void UiInstance(bool isHorizontal)
    {
        MakePanel(UIDisplayArea.Center, 35, ClosePanel, ResetState);
        IsNavContent = true;
        Part("TitleList").IsVisible = false;
    }

    /// <summary>Classes below leave their scene here.</summary>
    public virtual void BackEvent()
    {
    }

    public virtual List<ProgressiveListItem> GetProgressiveListData(string parentName, CfdType type) =>
        CFDRelationDefined.GetInstance().GetCommonDataByCDFData(parentName, type);

    public virtual void InitializePanelList(ProgressiveListData panel)
    {
        CurrentprogressiveListData = panel;
        title.Text = panel.PanelTitle;
        NavPrefix.Text = panel.CrumbNavigationPrefix;
        ResetState();
    }

    public void ClosePanel()
    {
        UiDisplay(false);
        BackEvent();
    }

    /// <summary>The top level with its first entry open, and nothing chosen.</summary>
    public void ResetState()
    {
        IsSend = false;
        List<ProgressiveListItem> top = CurrentprogressiveListData?.ProgressiveListItem.Children ?? [];
        Columns.Clear();
        Columns.Add(top);
        // An empty level gets no column, so an empty or absent tree gives null here; the second
        // column and the path text then stay empty.
        ProgressiveListItem? first = Columns.Select(0, 0);
        Columns.Add(first?.Children ?? []);
        NavContent.Text = first?.Name ?? "";
        SuitListSize();
        _currentGcomponent!.ChangeColor();
    }

    protected override void OnChosen(ProgressiveListItem node)
    {
        IsSend = node.Children.Count == 0;
        // A branch leaves data as it was, from an earlier entry, so data belongs to the present
        // choice only while IsSend is true.
        data = IsSend ? node.data : data;
        NavContent.Text = PathOf(node);
    }

    /// <summary>
    /// Climbs until Parent is null: C below B below A gives "A &gt; B &gt; C".
    /// </summary>
    private static string PathOf(ProgressiveListItem node) =>
        node.Parent is { } above ? PathOf(above) + Arrow + node.Name : node.Name;
}

namespace Kelto.Module;

/// <summary>A needling as a view of the component library. Its component holds all that it shows.</summary>
[CustomGComponent("AcuPractice", "AcuPracticeView")]
public sealed class AcuPracticeView : EmptyView
{
    public AcuPracticeViewData? _data { get; }

    /// <summary>Nothing in it comes from data.</summary>
    public void RenderData(MenuListViewData? data)
    {
    }

    public void SetSize()
    {
    }
}

public sealed class AcuPracticeViewData
{
    public object? Data { get; set; }
}

/// <summary>The choice of a needle as a view of the component library.</summary>
[CustomGComponent("AcuPractice", "AcuZhenChooseView")]
public sealed class AcuZhenChooseView : EmptyView
{
    public AcuZhenChooseViewData? _data { get; }

    /// <summary>Nothing in it comes from data.</summary>
    public void RenderData(MenuListViewData? data)
    {
    }

    public void SetSize()
    {
    }
}

public sealed class AcuZhenChooseViewData
{
    public object? Data { get; set; }
}

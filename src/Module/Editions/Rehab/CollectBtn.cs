using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A star that is full for what the user has collected.</summary>
[CustomGComponent("CustomPlan", "CollectBtn")]
[CustomGComponent("CustomPlan", "CollectMark")]
public sealed class CollectBtn : CustomGButton
{
    private const string collect_url = "ui://s6h390uul8v81c";
    private const string uncollect_url = "ui://s6h390uul8v81d";

    [BindingPath]
    private readonly UiLoader _icon = null!;

    /// <summary>Shows only after <see cref="refresh"/>.</summary>
    public bool collect { get; set; }

    public void refresh() => _icon.Url = collect ? collect_url : uncollect_url;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        refresh();
    }
}

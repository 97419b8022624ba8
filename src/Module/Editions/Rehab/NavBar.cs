using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The bar of the plan pages. A page sets its title or its right icon once, which also makes room for the status bar.</summary>
[CustomGComponent("CustomPlan", "NavBar")]
public sealed class NavBar : CustomGComponent
{
    private const string _whiteBack = "ui://s6h390uufoo95";
    private const string _blackBack = "ui://s6h390uuh4fv1w";

    [BindingPath]
    private readonly UiLoader _back = null!;

    [BindingPath]
    private readonly UiText _title = null!;

    [BindingPath]
    private readonly UiLoader _rightItem = null!;

    /// <summary>What back does; it leaves the page unless that is set.</summary>
    public Action? backAction { get; set; }

    public Action? rightAction { get; set; }

    public string rightItemUrl
    {
        set
        {
            _rightItem.Url = value;
            Height += UIManager.StatusBarHeight;
        }
    }

    public string title
    {
        set
        {
            _title.Text = value;
            Height += UIManager.StatusBarHeight;
        }
    }

    /// <summary>For pages with a dark head.</summary>
    public bool isLightContent
    {
        set
        {
            _title.Colour = value ? Colour.White : Colour.Black;
            _back.Url = value ? _whiteBack : _blackBack;
        }
    }

    public void OnClickBack()
    {
        if (backAction is null)
        {
            SceneManagement.instance.GoBack();
        }
        else
        {
            backAction();
        }
    }

    public void OnClickRight() => rightAction?.Invoke();

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _back.OnClick.Add(OnClickBack);
        _rightItem.OnClick.Add(OnClickRight);
    }
}

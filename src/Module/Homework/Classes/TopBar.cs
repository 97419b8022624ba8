using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>The bar of the class pages: back button, title and room for a button of the page.</summary>
[CustomGComponent("_Com001", "TopBar")]
public sealed class TopBar : CustomGComponent
{
    [BindingPath("btn_back")]
    private readonly UiButton _btnBack = null!;

    [BindingPath("title")]
    private readonly UiObject _title = null!;

    [BindingPath("rightMenu")]
    private UiObject _rightMenu = null!;

    public string Title
    {
        set
        {
            _title.Text = value;
            _title.IsVisible = value.Length > 0;
        }
    }

    public UiEvent OnBackClick => _btnBack.OnClick;

    public override void DoTopAdapter(float height) => Height += height;

    public UiButton ReplaceRightMenu(string title)
    {
        UiButton button = NewRightMenu("ui://_Com001/TextNormalBtn");
        button.Text = title;
        return button;
    }

    /// <summary>Puts a button in the place of the one before.</summary>
    public UiButton NewRightMenu(string url)
    {
        var button = (UiButton)UiPackage.Create(url)!;
        AddChildAt(button, GetChildIndex(_rightMenu));
        button.SetPosition(_rightMenu.X + _rightMenu.Width - button.Width, _rightMenu.Y + ((_rightMenu.Height - button.Height) / 2));
        button.TieTo(this, UiTie.BottomBottom);
        RemoveChild(_rightMenu, dispose: true);
        _rightMenu = button;
        return button;
    }
}

using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A picture that fills its page or floats as a small window in the upper right corner.</summary>
public abstract class PlayerContent : CustomGComponent
{
    private const float SmallRight = 46;
    private const float SmallTop = 10;

    [BindingPath]
    private readonly UiController _min = null!;

    [BindingPath]
    private readonly UiObject _full = null!;

    public float _DefaultMinWidth { get; } = 374;

    public float _DefaultMinHeight { get; } = 500;

    public bool IsFull { get; private set; } = true;

    /// <summary>After the user has switched the window, with what it is now.</summary>
    public Action<bool>? FullAction { get; set; }

    [field: BindingPath]
    protected UiLoader _playLoader { get; } = null!;

    public void SetFullState(bool isFull)
    {
        IsFull = isFull;
        if (isFull)
        {
            MaxWindow();
        }
        else
        {
            MinWindow();
        }
    }

    public void ChangeFullState()
    {
        SetFullState(!IsFull);
        FullAction?.Invoke(IsFull);
    }

    public void MinWindow()
    {
        SetSize(_DefaultMinWidth, _DefaultMinHeight);
        SetPosition(Page.Width - _DefaultMinWidth - SmallRight, TopAdapter.GetHeight() + SmallTop);
        _min.SelectedIndex = 1;
    }

    public void MaxWindow()
    {
        SetSize(Page.Width, Page.Height);
        SetPosition(0, 0);
        _min.SelectedIndex = 0;
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _full.OnClick.Add(ChangeFullState);
    }

    private UiObject Page => (UiObject?)Parent ?? this;
}

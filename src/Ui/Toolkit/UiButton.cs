/*
 * Keeps the pressed, hovered, selected and grayed state of a button and turns it into a page of
 * the controller "button". The touch methods and the IsSelected setter change the flags and then
 * call ShowState, which picks the page, while ShowTitle picks the words and the picture. A
 * controller tied through Select works in both directions: a tap chooses its page, and ApplyPage
 * takes the selection from the page it shows.
 */
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

public enum UiButtonMode
{
    /// <summary>Only code changes what is selected.</summary>
    Common,

    /// <summary>A tap flips it.</summary>
    Check,

    /// <summary>A tap only switches on.</summary>
    Radio,
}

/// <summary>
/// A component that answers taps. Its controller "button" has the pages "up", "down", "over", "selected" and
/// "grayed", as many of them as the layout uses.
/// </summary>
public class UiButton : UiComponent, IReadGear
{
    private const float HoverShare = 0.5f;
    private bool isSelected;
    private bool isPressed;
    private bool isOver;
    private string? title;
    private string? icon;
    private string? selectedTitle;
    private string? selectedIcon;

    public UiButton() => IsOpaque = true;

    public UiButtonMode Mode { get; set; }

    /// <summary>Set by code it raises no event.</summary>
    public bool IsSelected
    {
        get => isSelected;
        set
        {
            if (isSelected != value)
            {
                isSelected = value;
                ShowState();
                ShowTitle();
            }
        }
    }

    public override string? Text
    {
        // Gives the normal title even while the selected one is shown, since base.Text holds what
        // is on display.
        get => title ?? base.Text;
        set
        {
            title = value;
            ShowTitle();
        }
    }

    public override string? Icon
    {
        get => icon ?? base.Icon;
        set
        {
            icon = value;
            ShowTitle();
        }
    }

    public string? SelectedTitle
    {
        get => selectedTitle;
        set
        {
            selectedTitle = value;
            ShowTitle();
        }
    }

    public string? SelectedIcon
    {
        get => selectedIcon;
        set
        {
            selectedIcon = value;
            ShowTitle();
        }
    }

    string IReadGear.TypeText => Mode == UiButtonMode.Check ? "按钮 单击可切换" : "按钮 单击可激活";

    bool IReadGear.Select { get; set; }

    /// <summary>The user has flipped the button.</summary>
    public UiEvent OnChanged => Event("changed");

    /// <summary>A controller whose page a tap chooses; the button shows as selected on that page.</summary>
    public UiController? RelatedController { get; private set; }

    public string RelatedPage { get; private set; } = "";

    private protected override bool ShowsGrayed => GetController("button")?.HasPage("grayed") ?? false;

    public void Select(UiController controller, string page)
    {
        RelatedController = controller;
        // Kept as an id, not as the name passed in, because it is compared with SelectedPageId.
        RelatedPage = controller.IdOf(page);
        controller.Connect(this);
        IsSelected = controller.SelectedPageId == RelatedPage;
    }

    internal override void ApplyPage(UiController controller)
    {
        base.ApplyPage(controller);
        if (controller == RelatedController)
        {
            IsSelected = controller.SelectedPageId == RelatedPage;
        }
    }

    internal override void Pressed(UiTouch touch)
    {
        base.Pressed(touch);
        SetPressed(true);
    }

    internal override void Released(UiTouch touch)
    {
        base.Released(touch);
        SetPressed(false);
    }

    internal override void HoverChanged(bool over)
    {
        isOver = over;
        ShowState();
        // Needed even if the page stays the same: without an 'over' page the hover may show just
        // as the veil painted in Draw.
        Invalidate();
    }

    internal override void Tapped(UiEventContext context)
    {
        base.Tapped(context);
        // Compared at the end, so a tap raises the event at most once here, whether the selection
        // changed directly, through the list or through the related controller. Outside a list, a
        // tap on a Radio button that is already on leaves it on.
        bool before = isSelected;
        if (Mode != UiButtonMode.Common && Parent is UiList { Selection: not UiSelection.None } list)
        {
            list.Choose(this);
        }
        else if (Mode != UiButtonMode.Common)
        {
            IsSelected = Mode == UiButtonMode.Radio || !isSelected;
        }

        if (RelatedController is { } related)
        {
            // A Check button that has just been switched off moves the controller to the page that
            // PageBeside gives; otherwise a tap leads to RelatedPage.
            related.SelectedPageId = Mode == UiButtonMode.Check && !isSelected ? related.PageBeside(RelatedPage) : RelatedPage;
        }

        if (before != isSelected)
        {
            FireKnown("changed");
        }
    }

    /// <summary>Below the mouse the ground is on its way to the pressed one, unless the layout has a look of its own for it.</summary>
    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        // The veil is drawn only when the layout has no fill for 'over' but a visible one for
        // 'down'. It takes that colour at half its alpha, so 0.8 becomes 0.4.
        if (isOver && !isPressed && !isSelected && !IsGrayed && GetController("button") is { } states && ValueOn(states, UiTrait.Fill, "over") is null
            && ValueOn(states, UiTrait.Fill, "down") is Colour { A: > 0 } pressed)
        {
            BoxShape shape = Look.Corners == default ? BoxShape.Rectangle : BoxShape.RoundedRectangle;
            var veil = new BoxLook { Shape = shape, Corners = Look.Corners, Fill = pressed with { A = pressed.A * HoverShare } };
            veil.Draw(canvas, new SKRect(0, 0, Width, Height));
        }
    }

    protected override void GrayedChanged()
    {
        base.GrayedChanged();
        ShowState();
    }

    /// <summary>The page that fits the state best among those that the layout has.</summary>
    private void ShowState()
    {
        if (GetController("button") is not { } states)
        {
            return;
        }

        // In order of preference; the first page that the layout has wins. A selected button
        // without a 'selected' page shows 'down', one without either shows the first page, and
        // pressing a selected button doesn't change its page.
        string[] wanted = IsGrayed ? ["grayed", isSelected ? "selected" : "up"]
            : isSelected ? ["selected", "down"]
            : isPressed ? ["down"]
            : isOver ? ["over"] : [];
        states.SelectedPage = Array.Find(wanted, states.HasPage) ?? states.Pages.FirstOrDefault().Name;
    }

    private void SetPressed(bool pressed)
    {
        if (isPressed != pressed)
        {
            isPressed = pressed;
            ShowState();
        }
    }

    private void ShowTitle()
    {
        string? words = isSelected && selectedTitle is not null ? selectedTitle : title;
        // With nothing set, the text from the layout stays. The base property is written because
        // this class's own setter would call ShowTitle again without end.
        if (words is not null)
        {
            base.Text = words;
        }

        string? picture = isSelected && selectedIcon is not null ? selectedIcon : icon;
        if (picture is not null)
        {
            base.Icon = picture;
        }
    }
}

/*
 * Puts a component over the UI root as a window that fades in while it slides into place, and
 * fades out before it is taken away. SetContent comes first, since the window takes its size from
 * the content; Show then places it, above a scrim of the root's size when modal, and starts the
 * entry. Hide plays the way out and ends in HideImmediately, which detaches window and scrim and
 * calls Hidden. Both animations go through Move and share its one tween.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>A panel over the pages with a show and a hide animation, modal when wished.</summary>
public class UiWindow : UiComponent
{
    private const int FirstOrder = 50_000;
    private const float EnterSeconds = 0.2f;
    private const float Rise = 16;
    private UiGraph? scrim;
    private Tween? motion;

    public UiWindow()
    {
        HeightRule = WidthRule = UiSizing.Fixed;
        IsOpaque = true;
    }

    /// <summary>The component that the window shows; its child "closeButton" closes the window.</summary>
    public UiComponent? Content { get; private set; }

    public bool IsModal { get; set; }

    public bool IsShowing => Parent is not null;

    public void SetContent(UiComponent content)
    {
        Content?.RemoveFromParent();
        Content = content;
        AddChild(content);
        SetSize(content.Width, content.Height);
        content.TieTo(this, UiTie.Size);
        content.GetChild("closeButton")?.OnClick.Add(Hide);
    }

    public void Show()
    {
        UiRoot root = UiRoot.Current;
        // Counted before anything is added: with 3 children in the root the scrim gets 50003 and
        // the window 50004, so the window sorts above its own scrim.
        int order = FirstOrder + root.ChildCount;
        if (IsModal)
        {
            scrim ??= MakeScrim();
            scrim.SetSize(root.Width, root.Height);
            scrim.TieTo(root, UiTie.Size);
            scrim.SortingOrder = order;
            root.AddChild(scrim);
        }

        SortingOrder = order + 1;
        root.AddChild(this);
        Centre();
        TieTo(root, UiTie.CentreCentre);
        TieTo(root, UiTie.MiddleMiddle);
        IsTouchable = true;
        Shown();
        ShowAnimation();
    }

    /// <summary>A window on its way out takes no more taps.</summary>
    public void Hide()
    {
        IsTouchable = false;
        HideAnimation();
    }

    /// <summary>Ends the window at once.</summary>
    public void HideImmediately()
    {
        motion?.Kill();
        scrim?.RemoveFromParent();
        RemoveFromParent();
        Hidden();
    }

    protected virtual void Shown()
    {
    }

    protected virtual void Hidden()
    {
    }

    protected virtual void ShowAnimation()
    {
        Shift = new Vector2(0, Rise);
        // A share of 0.25 gives a strength of 0.25 and a shift of 16 * 0.75 = 12; at 1 the shift
        // is gone.
        Move(share =>
        {
            Fade(share);
            Shift = new Vector2(0, Rise * (1 - share));
        }).Ease(Easing.Enter);
    }

    protected virtual void HideAnimation() => Move(share => Fade(1 - share)).Ease(Easing.Leave).Then(HideImmediately);

    private Tween Move(Action<float> step)
    {
        // When Hide comes during the entry, two tweens would otherwise both write Alpha.
        motion?.Kill();
        return motion = Tween.Start(this, EnterSeconds, step);
    }

    private void Fade(float strength)
    {
        Alpha = strength;
        scrim?.Alpha = strength;
    }

    private static UiGraph MakeScrim()
    {
        Palette.Current.TryFind("scrim", out Colour colour);
        return new UiGraph { Name = "scrim", Look = new BoxLook { Shape = BoxShape.Rectangle, Fill = colour } };
    }
}

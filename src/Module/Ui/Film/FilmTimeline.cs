/*
 * Extends a slider with bars for the fetched stretches and a tip with the time under the pointer.
 * FilmFgui calls Show every frame once the film's facts are known, having set Max first. The roll
 * handlers only set a flag, and Show turns it into a visible, placed tip.
 */
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The film's time to drag. It shows how much of the film has come, and the time under the pointer.</summary>
[CustomGComponent("Film", "Timeline")]
public sealed class FilmTimeline : UiSlider
{
    private static readonly Colour fetchedColour = Colour.White with { A = 0.4f };

    private bool isUnderPointer;

    private UiComponent Parts => (UiComponent)GetChild("fetched")!;

    private UiObject Tip => GetChild("tip")!;

    public void Show(FilmPlayer film)
    {
        Value = film.Time;
        ShowFetched([.. film.Fetched], film.Duration);
        Tip.IsVisible = isUnderPointer;
        if (isUnderPointer)
        {
            float x = Math.Clamp(FromRoot(UiRoot.Current.FromWindow(Pointers.Current.MousePosition)).X, 0, Width);
            // On a width of 400, x = 100 in a film of 200 seconds reads 00:50.
            Tip.Text = FilmFgui.Clock(film.Duration * x / Width);
            // Centred on the pointer but kept inside the bar: a tip 60 wide at x = 10 would start
            // at -20 and is put at 0.
            Tip.X = Math.Clamp(x - (Tip.Width / 2), 0, Width - Tip.Width);
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        Tip.IsVisible = false;
        OnRollOver.Set(() => isUnderPointer = true);
        OnRollOut.Set(() => isUnderPointer = false);
    }

    private void ShowFetched((double From, double To)[] parts, double duration)
    {
        // Bars are added but not removed; those beyond the current number of stretches are hidden
        // below and used again later.
        while (Parts.ChildCount < parts.Length)
        {
            Parts.AddChild(new UiGraph());
        }

        for (int i = 0; i < Parts.ChildCount; i++)
        {
            UiObject part = Parts.GetChildAt(i);
            part.IsVisible = i < parts.Length;
            if (part.IsVisible)
            {
                (float from, float to) = ((float)(parts[i].From / duration) * Width, (float)(parts[i].To / duration) * Width);
                part.X = from;
                ((UiGraph)part).DrawRoundRect(to - from, Parts.Height, 0, default, fetchedColour, new Corners(Parts.Height / 2));
            }
        }
    }
}

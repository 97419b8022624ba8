using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Makes a list into a wheel: the row in its middle is chosen, the others are paler.</summary>
internal static class ListWheel
{
    private const float Aside = 0.4f;

    /// <summary>The list has its rows. The action runs each time that it stands exactly on one.</summary>
    public static void Start(UiList wheel, Action settled)
    {
        wheel.ScrollPane!.WheelStep = wheel.GetChildAt(0).Height;
        wheel.ScrollPane.OnScroll.Add(() => Fade(wheel));
        wheel.ScrollPane.OnScrollEnd.Add(() => Settle(wheel, settled));
        Fade(wheel);
    }

    public static UiObject Middle(UiList wheel) => wheel.Children.MinBy(row => MathF.Abs(Distance(wheel, row)))!;

    public static void Fade(UiList wheel)
    {
        foreach (UiObject row in wheel.Children)
        {
            bool isChosen = MathF.Abs(Distance(wheel, row)) < row.Height / 2;
            row.Alpha = isChosen ? 1 : Aside;
            (row as UiButton)?.IsSelected = isChosen;
        }
    }

    private static float Distance(UiList wheel, UiObject row) =>
        row.Y + (row.Height / 2) - wheel.ScrollPane!.PosY - (wheel.Height / 2);

    /// <summary>Brings the row nearest to the middle exactly there, then takes it.</summary>
    private static void Settle(UiList wheel, Action settled)
    {
        float off = Distance(wheel, Middle(wheel));
        if (MathF.Abs(off) > 1)
        {
            wheel.ScrollPane!.SetPosition(wheel.ScrollPane.Offset with { Y = wheel.ScrollPane.PosY + off }, animated: true);
            return;
        }

        settled();
    }
}

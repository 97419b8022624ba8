/*
 * Draws a ring that is one turn per day and marks the current two-hour period on it.
 * ConstructFromResource builds one sector per row of ZiwuliuzhuNazhiFa's table and keeps them in
 * hours in that order; Show then recolours them by row index and moves the dot. Both place things
 * through PutAt, which counts in periods from noon, so names and dot share one scale.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The day as a ring of twelve meridians, noon above; a dot stands at the minute.</summary>
[CustomGComponent("TimeStitch", "HourDial")]
public sealed class HourDial : CustomGComponent
{
    /// <summary>
    /// Row of 午, 11 to 13 o'clock, in a table that begins with 寅; its sector is turned by zero
    /// degrees.
    /// </summary>
    private const int NoonRow = 4;
    private const float NameRadius = 236;
    private const float DotRadius = 142;

    private static readonly Colour Day = Colour.Parse("#EDF5FA");
    private static readonly Colour Night = Colour.Parse("#DFEAF2");
    private static readonly Colour Present = Colour.Parse("#0070B4");
    private static readonly Colour Next = Colour.Parse("#CBE8FA");

    private readonly List<(UiPictureObject Ground, UiComponent Names)> hours = [];

    [BindingPath]
    private readonly UiObject dot = null!;

    /// <param name="hour">The hour's pair of stem and branch.</param>
    public void Show(DateTime moment, string hour)
    {
        int present = ZiwuliuzhuNazhiFa.GetIndex(hour);
        for (int row = 0; row < hours.Count; row++)
        {
            // The first match wins, so the present and the following period override the colour of
            // day or night. Row 11 is followed by row 0; rows 1 to 6 run from 5 to 17 o'clock.
            hours[row].Ground.Colour = row == present ? Present
                : row == (present + 1) % hours.Count ? Next
                : row is >= 1 and <= 6 ? Day : Night;
            hours[row].Names.SetControllerIndex("time", row == present ? 1 : 0);
        }

        // 18:30 gives 3.25 periods, or 97.5 degrees clockwise from the top.
        PutAt(dot, (float)(moment.TimeOfDay.TotalHours - 12) / 2, DotRadius);
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        for (int row = 0; row < ZiwuliuzhuNazhiFa.RunTime.Count; row++)
        {
            var hour = (UiComponent)UiPackage.Create("TimeStitch", "Hour")!;
            var ground = (UiPictureObject)hour.GetChild("ground")!;
            var names = (UiComponent)hour.GetChild("names")!;
            ground.Pivot = new Vector2(0.5f);
            ground.Rotation = (row - NoonRow) * 30;
            names.GetChild("title")!.Text = ZiwuliuzhuNazhiFa.JingBie[row];
            names.GetChild("branch")!.Text = ZiwuliuzhuNazhiFa.RunTime[row];
            PutAt(names, row - NoonRow, NameRadius);
            hours.Add((ground, names));
            AddChildAt(hour, 0);
        }
    }

    /// <summary>Places the middle of something so many two-hour periods after noon.</summary>
    private void PutAt(UiObject thing, float periods, float radius)
    {
        (float sin, float cos) = MathF.SinCos(periods * MathF.Tau / 12);
        Vector2 middle = (Size / 2) + (radius * new Vector2(sin, -cos));
        thing.SetPosition(middle.X - (thing.Width / 2), middle.Y - (thing.Height / 2));
    }
}

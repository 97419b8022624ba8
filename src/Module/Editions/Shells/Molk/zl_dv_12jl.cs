using System.Collections;
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_MOLK;

/// <summary>
/// The meridians around the dial of the day: in the middle the whole body with the present double hour, whose meridian
/// is marked. The parts stand in the order in which the server sends the meridians.
/// </summary>
[CustomGComponent("MOLKHome", "zl_dv_12jl")]
public sealed class zl_dv_12jl : HomeSubContent
{
    /// <summary>The double hour of each part after the middle.</summary>
    private static readonly int[] dial = [12, 1, 2, 3, 11, 4, 10, 5, 9, 8, 7, 6];

    private Routine? watch;

    private UiButton[] Marks => [.. Children.OfType<UiButton>()];

    /// <summary>The double hour of an hour of the day: 1 begins at 23.</summary>
    public static int PeriodOf(int hour) => ((hour + 1) / 2 % 12) + 1;

    /// <summary>When the double hour begins and ends.</summary>
    public static string RangeOf(int hour)
    {
        int start = (hour + 24 - ((hour + 1) % 2)) % 24;
        return string.Create(CultureInfo.InvariantCulture, $"{start:00}:00-{(start + 2) % 24:00}:00");
    }

    public override void Dispose()
    {
        Tick.StopRoutineInvoke(watch);
        base.Dispose();
    }

    protected override void Fill(JsonNode record)
    {
        new ServerContent(this, (done, failed) => DvDefine.RequestDvStructData(record, done, failed), Take).Load();
        watch = Tick.StartRoutineInvoke(FollowTime());
    }

    private bool Take(JsonNode answer)
    {
        JsonArray structures = answer.ListOf("structs");
        foreach ((UiButton mark, JsonNode? structure) in Marks.Zip(structures))
        {
            mark.Show(structure, "struct_name", "first_icon_url", () => DvDefine.GotoStruct(structure!));
        }

        return structures.Count > 0;
    }

    private IEnumerator FollowTime()
    {
        while (!IsDisposed)
        {
            int hour = DateTime.Now.Hour;
            ShowTime(hour);
            yield return Wait.Until(() => DateTime.Now.Hour != hour || IsDisposed);
        }
    }

    /// <summary>The server knows what the double hour is called; until it has told, the time stands there.</summary>
    private void ShowTime(int hour)
    {
        UiButton[] marks = Marks;
        marks[0].Write("time", RangeOf(hour));
        for (int i = 0; i < dial.Length; i++)
        {
            marks[i + 1].SetControllerIndex("select", dial[i] == PeriodOf(hour) ? 1 : 0);
        }

        MeridianHours.Ask(now =>
        {
            if (!IsDisposed && now.Length > 0)
            {
                marks[0].Write("time", now[0].TextOf("title"));
            }
        });
    }
}

using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Shows courses in lists and opens them.</summary>
internal static class CourseCell
{
    private const int LongestLecturer = 18;
    private const float PauseSeconds = 1;

    /// <summary>The course's row in lists, landscape and portrait.</summary>
    public static string Url(bool isHorizontal) => isHorizontal ? "ui://xx7ynn5xirt23" : "ui://xx7ynn5xjftf1u";

    public static void Show(UiObject cell, WkItem course)
    {
        var row = (UiComponent)cell;
        row.Write("name", course.name);
        row.Write("teach", GComponentUtil.GetString_Ellipsis(course.Lecturer, LongestLecturer));
        row.Write("price", course.Lessons);
        row.Write("study", course.Learners);
        row.GetChild("icon")!.Icon = course.icon;
    }

    /// <summary>A second tap within a second opens nothing more.</summary>
    public static void OpensOnTap(this UiObject tapped, Action open) => tapped.OnClick.Set(() =>
    {
        tapped.IsTouchable = false;
        EventController.Instance.systemTimerQueue.registerOnetimeTimer("temp" + tapped.Id, PauseSeconds, () => tapped.IsTouchable = true);
        open();
    });
}

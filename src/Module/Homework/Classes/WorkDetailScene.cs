/*
 * Shows the result of one work for a class, with average score, completion rate, end time and two
 * tabs for scores and questions. WorkDetailFunction loads the details when its interface is made,
 * keeps them in data, and ShowWork fills the page from there. The two panels are made by MakePanel
 * and take their rows from the same data. Extending the end time goes from the button through a
 * date window to ExtendTo, which asks the server and then updates the shown time without a new
 * load. The static helpers for shares are also used by the panels.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>How a class did in a work.</summary>
public sealed class WorkDetailScene(JsonObject workData) : BaseFguiKeltoScene(nameof(WorkDetailScene))
{
    public static void Build(JsonObject workData) => SceneManagement.Open(new WorkDetailScene(workData), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new WorkDetailFunction(this, workData);
}

public sealed class WorkDetailFunction(BaseKeltoScene scene, JsonObject workData)
    : ClassPageFunction(scene, "WorkDetail", FunctionID.WorkDetailFunction)
{
    /// <summary>
    /// Compared with numbers that may be null, and such a comparison is false. So "59.9%" is
    /// marked, "60%" is not, and text without a number is left plain.
    /// </summary>
    private const float Enough = 60;

    [BindingPath]
    private readonly UiText _courseName = null!;

    [BindingPath]
    private readonly UiText _completeValue = null!;

    [BindingPath]
    private readonly UiText _sorce = null!;

    [BindingPath]
    private readonly UiText _endTime = null!;

    [BindingPath]
    private readonly UiButton _addTime = null!;

    [BindingPath]
    private readonly GDataList _tabList = null!;

    [BindingPath]
    private readonly UiComponent _contentView = null!;

    private JsonObject data = [];
    /// <summary>
    /// The end time as last shown; the date window opens with it.
    /// </summary>
    private string endTime = "";

    /// <summary>
    /// Taken when the page is made. It supplies the class id if the work has none of its own.
    /// </summary>
    public JsonObject ClassInfo { get; } = MyClassDefined.Instance.ClassInfo;

    /// <summary>A share below 60 % in the marking colour; what is no number stays plain.</summary>
    public static string Marked(string rate) => NumberIn(rate) < Enough ? $"[color=#FFA235]{rate}[/color]" : rate;

    /// <summary>The number of a share or score; none for anything else.</summary>
    public static float? NumberIn(string text) =>
        float.TryParse(text.Replace("%", ""), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : null;

    /// <summary>Draws a share as a bar or ring, which warns below 60 %.</summary>
    public static void ShowShare(UiComponent parent, string name, float? share)
    {
        if (parent.GetChild(name) is UiProgressBar bar)
        {
            // Without a number the bar stands at 0 but does not warn, since null < 60 is false. A
            // real 0 also stands at 0 and does warn.
            bar.Value = share ?? 0;
            bar.SetControllerIndex("low", share < Enough ? 1 : 0);
        }
    }

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        _addTime.OnClick.Set(Extend);
        // Hidden until ShowWork runs, because extending needs the job id and end time from the
        // loaded details.
        _addTime.IsVisible = false;
        // The work's own class comes first; the class in ClassInfo is used only when "classId" is
        // empty.
        string classId = workData.TextOf("classId") is { Length: > 0 } own ? own : ChosenRows.IdOf(ClassInfo);
        ClassContent.Of(
            Page,
            (done, failed) => MyClassDefined.Instance.GetJobDetail(ChosenRows.IdOf(workData), classId, answer =>
            {
                // Stored before done is called, because ShowWork reads the field and not the
                // answer.
                data = answer;
                done();
            }, failed),
            ShowWork).Load();
    }

    private void ShowWork()
    {
        _sorce.Text = data.TextOf("averageScore");
        _completeValue.Text = Marked(data.TextOf("completionRate"));
        ShowShare(Page, "_sorceRing", NumberIn(data.TextOf("averageScore")));
        ShowShare(Page, "_completeRing", NumberIn(data.TextOf("completionRate")));
        _courseName.Text = data.In("job").TextOf("jobName");
        _addTime.IsVisible = true;
        ShowEnd(data.In("job").TextOf("endTime"));
        var pages = new SwipePages(_tabList, _contentView);
        pages.Fill(["成绩", "题目"], MakePanel);
    }

    private UiComponent MakePanel(int index)
    {
        // Index 0 is the score tab and the other one the questions, in the order of the titles
        // given to Fill.
        if (index == 0)
        {
            var scores = (ScoreListPanel)UiPackage.Create(PackageName, nameof(ScoreListPanel))!;
            // Set before Fill: the panel creates its card list while binding its data, and Fill
            // needs that card list.
            scores.SharedData = this;
            scores.Fill(data.ListOf("score"));
            return scores;
        }

        var questions = (QuestionListPanel)UiPackage.Create(PackageName, nameof(QuestionListPanel))!;
        questions.SharedData = this;
        questions.Fill(data.ListOf("questions"));
        return questions;
    }

    private void ShowEnd(string time)
    {
        endTime = time;
        _endTime.Text = "截止时间：" + time;
    }

    private void Extend() => PopWindowTest.ShowDateChooseWindow(endTime, ExtendTo);

    /// <summary>With a time that has passed, the work would stay overdue.</summary>
    private void ExtendTo(string time)
    {
        // Stops a time that can be read and is not later than now. Text that cannot be read as a
        // date passes on to the server unchanged.
        if (DateTime.TryParse(time, CultureInfo.InvariantCulture, out DateTime end) && end <= DateTime.Now)
        {
            HttpTool.ToastMsg("截止时间要晚于现在");
            return;
        }

        MyClassDefined.Instance.ExtendWorkEndTime(data.In("job").TextOf("id"), time, _ =>
        {
            HttpTool.ToastMsg("时间延长成功");
            kelto_log.kelto_write_log("输入的时间是" + time);
            // Also stores the new time, so the next extension starts from it.
            ShowEnd(time);
        });
    }
}

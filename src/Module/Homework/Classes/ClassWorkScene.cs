/*
 * Lists a student's works for a class on swipeable pages, one for each state, and starts a chosen
 * work in one of four modes. The scene makes the function, which fetches the works on opening and
 * on each return to the front, then hands every WorkListView its rows. A tap on a row comes back
 * through OpenModes, which remembers the work and opens the mode panel; Choose keeps the mode and
 * StartWork acts on both. The wrong-question mode first asks the server whether there is anything
 * to practise.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>The works of a class for a student.</summary>
public sealed class ClassWorkScene(JsonObject info) : BaseFguiKeltoScene(nameof(ClassWorkScene))
{
    public static void Build(JsonObject info) => SceneManagement.Open(new ClassWorkScene(info), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new ClassWorkFunction(this, info);
}

public sealed class ClassWorkFunction(BaseKeltoScene scene, JsonObject info)
    : ClassPageFunction(scene, "ClassWork", FunctionID.ClassWorkFunction)
{
    private const int WrongQuestions = 2;

    /// <summary>
    /// The position in this table is the mode's number: it must match the order of ModeButtons and
    /// the value of WrongQuestions, and OpenWork sends it on increased by one.
    /// </summary>
    private static readonly (string Log, string First, string Second)[] modes =
    [
        ("测试模式", "完成作业", "提交给老师"),
        ("练习模式", "先练再测", "提高准确率"),
        ("错题模式", "攻克错题", "重新交作业"),
        ("背题模式", "记住答案", "测试更轻松"),
    ];

    [BindingPath]
    private readonly UiButton _classInfo = null!;

    [BindingPath]
    private readonly UiButton _testMode = null!;

    [BindingPath]
    private readonly UiButton _practiceMode = null!;

    [BindingPath]
    private readonly UiButton _errorMode = null!;

    [BindingPath]
    private readonly UiButton _memoryMode = null!;

    [BindingPath]
    private readonly UiButton _confirm = null!;

    [BindingPath]
    private readonly GDataList _tabList = null!;

    [BindingPath]
    private readonly UiText _classTip = null!;

    [BindingPath]
    private readonly UiComponent _contentView = null!;

    [BindingPath]
    private readonly UiController _chooseMode = null!;

    private SwipePages pages = null!;
    private ServerContent content = null!;
    private JsonObject chooseWork = [];
    private int chooseMode;

    public JsonObject ClassInfo { get; } = info;

    private string ClassId => ChosenRows.IdOf(ClassInfo);

    private UiButton[] ModeButtons => [_testMode, _practiceMode, _errorMode, _memoryMode];

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        _classTip.Text = $"{ClassInfo.TextOf("className")} {ClassInfo.TextOf("courseName")}";
        _classInfo.OnClick.Set(() => ClassSettingScene.Build(ClassInfo));
        for (int i = 0; i < modes.Length; i++)
        {
            // The handlers need a copy of their own, since a for loop has a single variable that
            // lambdas share; without it each button would choose mode 4, which does not exist.
            int mode = i;
            ModeButtons[i].OnClick.Set(() => Choose(mode));
        }

        _confirm.OnClick.Set(StartWork);
        Page.On("_veil", CloseModes);
        // While the mode panel is open the back key closes the panel; otherwise it keeps its usual
        // effect.
        Scene.TakeBackKeyWhile(nameof(_chooseMode), () => _chooseMode.SelectedIndex == 1, CloseModes);
        pages = new SwipePages(_tabList, _contentView);
        content = ClassContent.Of(
            Page, (done, failed) => MyClassDefined.Instance.GetWorkList(ClassId, _ => done(), failed), ShowWorks);
        content.Load();
    }

    public override void OnRestoreToFront()
    {
        base.OnRestoreToFront();
        content.Load();
    }

    public void OpenModes(JsonObject work)
    {
        chooseWork = work;
        _chooseMode.SelectedIndex = 1;
        // Each work starts with the first mode, so a choice made for an earlier work does not
        // carry over.
        Choose(0);
    }

    private void CloseModes() => _chooseMode.SelectedIndex = 0;

    private void ShowWorks()
    {
        MyClassDefined service = MyClassDefined.Instance;
        // The pages are built only after the first successful fetch, when the states are known;
        // later fetches keep them and change just their rows.
        if (pages.Pages.Count == 0)
        {
            pages.Fill(service.WorkStateList, _ =>
            {
                var view = (WorkListView)UiPackage.Create(PackageName, "WorkListView")!;
                // The view reaches OpenModes through this function, so it must be set before a row
                // can be tapped.
                view.SharedData = this;
                return view;
            });
        }

        for (int state = 0; state < pages.Pages.Count; state++) // all at once: a page shows its works while it is swiped in
        {
            ((WorkListView)pages.Pages[state]).Update(service.GetClassWorkList($"{state}"));
        }
    }

    private void Choose(int mode)
    {
        chooseMode = mode;
        for (int i = 0; i < modes.Length; i++)
        {
            string colour = i == mode ? "#FF8D23" : "#545454";
            ModeButtons[i].IsSelected = i == mode;
            // The chosen mode's second line is orange and the others grey, so all four titles are
            // written again at each choice.
            ModeButtons[i].Write("title2", $"{modes[i].First}\r\n[color={colour}]{modes[i].Second}[/color]");
        }
    }

    private void StartWork()
    {
        kelto_log.kelto_write_log("作业信息" + chooseWork.ToJsonString());
        if (chooseMode != WrongQuestions)
        {
            OpenWork();
        }
        else if (!chooseWork.TextOf("isCompleted").ToBool())
        {
            HttpTool.ToastMsg("您还未提交作业");
        }
        else
        {
            // The callback compares this local with chooseWork, which may have changed by the time
            // the answer arrives.
            JsonObject work = chooseWork;
            MyClassDefined.Instance.GetErrorQuestionLib(ChosenRows.IdOf(work), "3", ClassId, paper => OpenWrong(work, paper));
        }
    }

    /// <summary>The answer may come when the user is elsewhere, or has chosen something else.</summary>
    private void OpenWrong(JsonObject work, JsonObject paper)
    {
        // All three must still hold: the panel is open, the same work object is chosen and the
        // mode is unchanged. The scene must also be in front, or a late answer would open a work
        // over another page.
        bool isStillWanted = _chooseMode.SelectedIndex == 1 && chooseWork == work && chooseMode == WrongQuestions;
        if (!isStillWanted || SceneManagement.instance.getCurrentScene() != Scene)
        {
            return;
        }

        // The paper only tells whether wrong questions exist; its content is not passed on to
        // OpenWork.
        if (paper.ListOf("questionList").Count == 0)
        {
            HttpTool.ToastMsg("您目前没有错题");
            return;
        }

        OpenWork();
    }

    private void OpenWork()
    {
        kelto_log.kelto_write_log(modes[chooseMode].Log);
        CloseModes();
        // Modes count from 0 here but from 1 in the jump, so the wrong-question mode 2 goes out as
        // "3". Closing the panel leaves the chosen work and mode untouched, so both can still be
        // read.
        MyClassJump.Instance.ChooseHomeWorkMode(ChosenRows.IdOf(chooseWork), ClassId, $"{chooseMode + 1}");
    }
}

/// <summary>The works in one state.</summary>
[CustomGComponent(ClassPageFunction.Package, "WorkListView")]
public sealed class WorkListView : GPanel<ClassWorkFunction>
{
    [BindingPath]
    private readonly GDataList _contentList = null!;

    public void Update(JsonArray rows)
    {
        _contentList.Update(rows);
        Show("_empty", rows.Count == 0);
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _contentList.OnItemRenderer = (_, work, row) => Render(work as JsonObject, (UiComponent)row);
        _contentList.OnItemClick = (_, work, _) => BindingFunction.OpenModes((JsonObject)work!);
    }

    private static void Render(JsonObject? work, UiComponent row)
    {
        row.GetController("_overTime")?.SelectedIndex = work.TextOf("isOverdue").ToBool() ? 1 : 0;
        row.GetController("_down")?.SelectedIndex = work.TextOf("isCompleted").ToBool() ? 1 : 0;
        row.Write("_courceName", work.TextOf("jobName"));
        row.Write("_endTime", "截止时间：" + work.TextOf("endTime"));
    }
}

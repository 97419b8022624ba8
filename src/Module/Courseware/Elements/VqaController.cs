/*
 * Shows a question card, takes the choice and judges it. A step that enters calls initVqa, which
 * reads the question file, copies a row for each answer and shows the card. Taps go to
 * selectAnswer; with at most one right answer a tap leads straight to showResult, otherwise the
 * confirm button does. showResult locks the card, colours the rows, plays a sound and, after a
 * right answer, starts the routine that turns the page. isEnd guards all of this, and endQa clears
 * the rows before each new question.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>A question over the page. The right answer turns the page; a wrong one shows what would have been right.</summary>
public sealed class VqaController : BaseController
{
    private const int RowSpace = 25;
    private const int RowsOfStatement = 3;
    private const float SecondsToNextPage = 1;
    private const float ChosenLine = 6;

    private static readonly Colour initColor = Colour.FromBytes(104, 213, 240);
    private static readonly Colour selectColor = Colour.FromBytes(91, 236, 242);
    private static readonly Colour rightColor = Colour.FromBytes(55, 227, 70);
    private static readonly Colour errorColor = Colour.FromBytes(238, 53, 53);
    private static readonly Colour chosenLine = Colour.FromBytes(0, 112, 180);

    private readonly List<Option> options = [];
    private SceneObject basePanel = null!;
    private SceneObject ensurePanel = null!;
    private SceneObject answer = null!;
    private CanvasText questionText = null!;
    private SoundSource audioSc = null!;
    /// <summary>
    /// True while no answer is accepted: before a question is asked, once it is judged and after
    /// the card is gone.
    /// </summary>
    private bool isEnd = true;

    public VqaElement currentVqa { get; set; } = new();

    public override ElementBaseClass Element => currentVqa;

    protected override string RecordPath => "Qas/Qa";

    /// <summary>
    /// Counted from the rows, so it holds only once they are all added. No right answer at all also
    /// counts as single.
    /// </summary>
    private bool isSingleAnswer => options.Count(option => option.IsRight) <= 1;

    public override void InitCompent(int pageNum)
    {
        base.InitCompent(pageNum);
        basePanel = Object.Find("BasePanel")!;
        questionText = basePanel.Find("Question")!.Get<CanvasText>()!;
        answer = basePanel.Find("Answer")!;
        ensurePanel = basePanel.Find("Confirm")!;
        ensurePanel.Get<CanvasButton>()!.OnClick.Add(showResult);
        audioSc = Object.Add<SoundSource>();
    }

    public override void Init()
    {
        base.Init();
        // The card stays hidden until its entering step asks the question.
        endQa();
    }

    /// <summary>The card keeps its size on the page, however much of the window that fills.</summary>
    public override void InitRect()
    {
        if (currentVqa.vqa is not { } question)
        {
            return;
        }

        // One row for the question and one for each answer; a statement has a fixed number. With 4
        // answers and h = 40 the height is (40 + 25) * 5 = 325.
        int rows = question.IsStatement ? RowsOfStatement : question.answers.Count + 1;
        var shape = new ElementBaseClass { x = currentVqa.x, y = currentVqa.y, w = currentVqa.w, h = (currentVqa.h + RowSpace) * rows };
        CanvasRect rect = Object.GetOrAdd<CanvasRect>();
        float unit = PPTController.Instance!.Panel.UnitPixels;
        float scale = PageWindow.Scale * PPTGlobal.Set_Height / (unit * UIManager.DesignHeight_H); // 1 where the page is as high as the window
        (Vector2 centre, Vector2 size) = PageWindow.InPage(shape);
        // The size is divided by the scale that is then set on the rectangle, so the card fills
        // its place on the page while its contents grow with the page.
        PageWindow.Put(rect, (centre, size / scale), unit);
        rect.Place.LocalScale = new Vector3(scale);
        basePanel.Get<CanvasRect>()!.SetWidth(rect.Width);
    }

    public override void DoAnimation(PPTAnimation ani)
    {
        if (ani.shapeId != currentVqa.shapeId)
        {
            return;
        }

        PPTController.isExecuted = true;
        if (ani.action == PPTAction.entr)
        {
            currentVqa.appearTime = ani.slideTime;
            initVqa();
        }
        else if (ani.action == PPTAction.exit)
        {
            currentVqa.endTime = ani.slideTime;
            GoDie(ani.slideTime);
        }
    }

    public override void GoDie(float slideTime)
    {
        // Stops a waiting TurnPage, which would otherwise turn the page after the card has gone.
        StopRoutines();
        endQa();
    }

    /// <summary>Asks the question anew.</summary>
    public void initVqa()
    {
        // Old rows must go first, since the letters of the new ones are counted from the list.
        endQa();
        // The order matters: loadVqa fills currentVqa.vqa, which the second half reads. If either
        // fails, the card stays hidden.
        if (!loadVqa(currentVqa.fileName) || currentVqa.vqa?.Options() is not { } answers)
        {
            return;
        }

        isEnd = false;
        questionText.Text = currentVqa.vqa.content.Trim();
        foreach (Answer one in answers)
        {
            AddRow(one);
        }

        ensurePanel.IsOn = !isSingleAnswer;
        // The new rows were added behind the button, so it is moved to the end again.
        ensurePanel.SiblingIndex = basePanel.Children.Count - 1;
        basePanel.IsOn = true;
        // Needs the loaded question, because the height depends on its number of answers.
        InitRect();
    }

    /// <summary>Tools name question files with one of two beginnings, or none.</summary>
    public bool loadVqa(string fileName)
    {
        string bare = fileName.Replace("SL_", "").Replace("YL_", "");
        // The name as given goes first. "YL_q1" is tried as YL_q1, SL_q1, YL_q1 and q1, and the
        // first one found locally is read.
        string[] names = [fileName, "SL_" + bare, "YL_" + bare, bare];
        if (names.Select(name => PageFiles.Local(pageNum, name)).FirstOrDefault(path => path is not null) is not { } found)
        {
            kelto_log.error_log("loadVqa not exists:" + bare);
            return false;
        }

        return Guard.Run(this, () => currentVqa.vqa = XmlFile.Read<VqaRoot>(found).vqa);
    }

    /// <summary>Taps the option at this place of the list.</summary>
    internal void Choose(int index) => selectAnswer(options[index]);

    public void showResult()
    {
        if (isEnd)
        {
            return;
        }

        if (!options.Exists(static option => option.IsChosen))
        {
            HttpTool.ToastMsg("请先选择答案");
            return;
        }

        isEnd = true;
        // Every option must match, chosen or not. If A and C are right, A alone is wrong, and so
        // is A, B and C.
        bool isRight = options.TrueForAll(option => option.IsChosen == option.IsRight);
        Guard.Follow(this, Sound(isRight));
        foreach (Option option in options)
        {
            // After a right answer only the chosen rows turn green. After a wrong one all right
            // rows turn green, chosen or not, and wrongly chosen rows red. If B is right and A was
            // tapped, A is red, B green and the rest keep the first colour.
            option.Paint(option.IsRight && (!isRight || option.IsChosen) ? rightColor : option.IsChosen ? errorColor : initColor);
        }

        if (isRight)
        {
            Run(TurnPage());
        }
    }

    private static IEnumerator TurnPage()
    {
        yield return Wait.RealSeconds(SecondsToNextPage);
        yield return Wait.Until(static () => PPTGlobal.pptStatus == PPTStatus.play); // the user may be asked whether to leave
        PPTController.Instance?.changeSlide();
    }

    private async Task Sound(bool isRight)
    {
        string file = World.Folders.InPackage(isRight ? "courseware/right.ogg" : "courseware/wrong.ogg");
        SoundClip clip = await SoundClip.Load(file);
        // The sound source may have been destroyed while the clip was loading.
        audioSc.Alive()?.PlayOnce(clip);
    }

    private void AddRow(Answer one)
    {
        SceneObject row = answer.Copy(basePanel);
        row.Name = one.isAnswer;
        row.Find("AnswerText")!.Get<CanvasText>()!.Text = one.content.Trim();
        // The count is read before the row is added, so the first row gets A and the third, at
        // count 2, gets C.
        row.Find("optionText")!.Get<CanvasText>()!.Text = ((char)('A' + options.Count)).ToString(CultureInfo.InvariantCulture);
        var option = new Option(row, one.IsRight);
        option.Paint(initColor);
        options.Add(option);
        row.Add<CanvasTrigger>().On(TriggerKind.Clicked).Add(_ => selectAnswer(option));
        row.IsOn = true;
    }

    private void selectAnswer(Option option)
    {
        if (isEnd)
        {
            return;
        }

        // A second tap takes the choice back, which matters where several answers are right.
        option.IsChosen = !option.IsChosen;
        option.Paint(option.IsChosen ? selectColor : initColor);
        if (isSingleAnswer)
        {
            showResult();
        }
    }

    private void endQa()
    {
        isEnd = true;
        basePanel.IsOn = false;
        options.ForEach(option => option.Row.DestroyNow());
        options.Clear();
    }

    private sealed class Option(SceneObject row, bool isRight)
    {
        public SceneObject Row { get; } = row;

        public bool IsRight { get; } = isRight;

        public bool IsChosen { get; set; }

        public void Paint(Colour colour)
        {
            CanvasBox box = Row.Find("backImg")!.Get<CanvasBox>()!;
            // The line follows IsChosen at the time of painting, so IsChosen must be set before.
            // It stays on chosen rows when the result is coloured.
            box.Look = box.Look with { Fill = colour, Line = chosenLine, LineWidth = IsChosen ? ChosenLine : 0 };
        }
    }
}

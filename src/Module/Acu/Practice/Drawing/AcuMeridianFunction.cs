/*
 * Lets the user set named balls on the skin and draw a meridian's course, which DrawnCourse
 * scores. Messages drive it: AcuPoints delivers the marks, AcuMeridianMode switches between
 * placing and drawing, and AcuDrawPoints and the undo message change the course. After each such
 * change TakeScore writes the score into the current question's answer, where CheckCorrentAnswer
 * later compares it with the pass mark. The course must be rebuilt by StartCourse whenever the
 * marks change, because it holds their measured places and sizes.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The user places the acupoints of a meridian one after another, then draws its course with the pen. The points are for his
/// own orientation; the course is judged after every stroke.
/// </summary>
public sealed class AcuMeridianFunction(AnatomyModelView view, FunctionID fid, ExamOptionMode mode, bool defaultEventActive)
    : SkinOperation(view, fid, mode, defaultEventActive)
{
    /// <summary>A right answer has at least this score.</summary>
    private const int Pass = 60;

    /// <summary>
    /// Replaced, not emptied, by StartCourse, so strokes drawn before are gone with it.
    /// </summary>
    private DrawnCourse course = new();
    private bool isDrawing;

    /// <summary>The point that the next touch places.</summary>
    public string selectedPointName { get; private set; } = "";

    /// <summary>The placed points by name.</summary>
    public Dictionary<string, SceneObject> acuPointBalls { get; } = [];

    /// <summary>What marks the course: the meridian's own acupoints, and balls along its line.</summary>
    public List<SceneObject> acuQiuList { get; } = [];

    /// <summary>
    /// Gives 0 both for a course without a score and for one that scored 0; TakeScore tells them
    /// apart by asking the course itself.
    /// </summary>
    public int score => course.Score ?? 0;

    /// <summary>
    /// These are the marks of the course, not the balls that the user placed.
    /// </summary>
    protected override IEnumerable<SceneObject> Points => acuQiuList;

    protected override bool CanPlace => !isDrawing && selectedPointName.Length > 0;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.ClearPenHandwriting:
                // Drops the strokes and the answer but keeps the placed balls, while Reset below
                // removes these too and leaves drawing mode.
                StartCourse();
                TempQuestionData.userSelectInfo = null;
                break;
            case SceneMessageCMD.Reset:
                ClearPointData();
                break;
            // Step 0 is placing; any other step is drawing, during which CanPlace is false.
            case SceneMessageCMD.AcuMeridianMode when para is int step:
                isDrawing = step != 0;
                break;
            case SceneMessageCMD.AcuPointName when para is string { Length: > 0 } name:
                selectedPointName = name;
                break;
            // The whole stroke is filed under its first sample's number. Its points are turned
            // into the node's own space, as StartCourse does with the marks, so both can be
            // compared. A judged answer keeps its score.
            case SceneMessageCMD.AcuDrawPoints when para is List<HitPoitInof> { Count: > 0 } stroke && !IsJudged:
                course.Draw(stroke[0].drawingNum, stroke.Select(sample => Node.ToLocal(sample.hitPosition)));
                TakeScore();
                break;
            // The list holds the strokes that remain: if 1, 2 and 3 were drawn and 3 is undone, it
            // brings 1 and 2, and the score is taken again from these.
            case SceneMessageCMD.AcuUpdateUndoBtnState when para is IReadOnlyList<DrawingRecord> left && !IsJudged:
                course.KeepOnly([.. left.Select(stroke => stroke.num)]);
                TakeScore();
                break;
            case SceneMessageCMD.AcuPoints when para is List<SceneObject> balls:
                // Has to come before StartCourse, which measures what is in acuQiuList.
                acuQiuList.AddRange(balls);
                StandNear();
                StartCourse();
                break;
        }
    }

    protected override void Touch(RayHit hit)
    {
        // There is one ball for each name, so touching again under the same name moves it.
        if (!acuPointBalls.TryGetValue(selectedPointName, out SceneObject? ball))
        {
            acuPointBalls[selectedPointName] = ball = MarkBall.Add(selectedPointName, ModelView, Questions.acuData?.yellowSphere);
        }

        ball.Place.Position = hit.Point;
        SendMessageInScene(FunctionID.AcuExamTool, SceneMessageCMD.AcuExamShowCanKaoXian, new List<object> { hit.Point, hit.Object, ball });
        SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.AcuPointConfirm, acuPointBalls);
    }

    protected override void Show(int number)
    {
        page = number;
        // Pages count from 1 and the list from 0, so page 3 shows index 2. A number outside the
        // list keeps the present question.
        TempQuestionData = Questions.Paper?.questionLists?.ElementAtOrDefault(number - 1) ?? TempQuestionData;
        StandNear();
    }

    /// <summary>Shows the right course, also to whom has drawn none.</summary>
    protected override void CheckCorrentAnswer()
    {
        if (Answer is { } answer)
        {
            // A score of 59 is an error, 60 is not.
            answer.isError = answer.score < Pass;
            answer.isShowAs = true;
            SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.CheckCorrentAnswer, null);
        }

        SendMessageInModelView(FunctionID.All, SceneMessageCMD.AcuShowLine, true);
        SendMessageInScene(FunctionID.AcuExamTool, SceneMessageCMD.CheckCorrentAnswer, null);
    }

    private void TakeScore()
    {
        // Without a score the answer is removed, so that undoing can leave the question unanswered
        // again rather than answered with 0.
        if (course.Score is not { } now)
        {
            TempQuestionData.userSelectInfo = null;
            return;
        }

        (TempQuestionData.userSelectInfo ??= new UserSelectInfo()).score = now;
        kelto_log.kelto_write_log($"分数: {now}");
    }

    private void ClearPointData()
    {
        foreach (SceneObject ball in acuPointBalls.Values)
        {
            ball.Alive()?.Destroy();
        }

        // Forgetting the names makes the next touch create a new ball instead of moving a
        // destroyed one.
        acuPointBalls.Clear();
        StartCourse();
        isDrawing = false;
    }

    private void StartCourse()
    {
        course = new DrawnCourse();
        foreach (SceneObject ball in acuQiuList)
        {
            // Brings the mesh size into the node's units and takes half the diagonal as radius: a
            // mesh of 2 by 2 by 2 at scale 0.5 in a node of scale 1 gives 1 by 1 by 1, so about
            // 0.87. Without a mesh the radius is 0.
            Vector3 size = (ball.Get<MeshRenderer>()?.Mesh?.Bounds.Size ?? Vector3.Zero) * ball.Place.Scale / Node.Scale;
            course.AddBall(Node.ToLocal(ball.Place.Position), size.Length() / 2);
        }
    }
}

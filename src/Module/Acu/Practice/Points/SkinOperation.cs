using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Answers the questions of the scene's paper by touches of the skin. What lies below the skin takes them while it is looked at.</summary>
public abstract class SkinOperation(AnatomyModelView view, FunctionID fid, ExamOptionMode mode, bool defaultEventActive)
    : BaseNoUIModelFuction(view, fid, defaultEventActive)
{
    private const float Reach = 100;

    /// <summary>What is seen around the points of a paper, in metres.</summary>
    private const float Around = 0.08f;

    private const float HalfTurn = 180;

    private bool isLoaded;
    private bool isNear;

    public ExamOptionMode curExamOptionMode { get; } = mode;

    public QuestionUserList TempQuestionData { get; protected set; } = new();

    /// <summary>The current question, from 1.</summary>
    public int page { get; protected set; }

    protected UserSelectInfo? Answer => TempQuestionData.userSelectInfo;

    /// <summary>A judged answer stays as it is.</summary>
    protected bool IsJudged => Answer is { isShowAs: true };

    /// <summary>What gestures turn, scale and move.</summary>
    protected Place Node => ModelView.ModelOperatorHandle!.newSceneObject.Place;

    protected IAcupointQuestions Questions => (IAcupointQuestions)ModelView;

    /// <summary>Touches mean something in the present step.</summary>
    protected virtual bool CanPlace => true;

    /// <summary>All that the paper asks for.</summary>
    protected abstract IEnumerable<SceneObject> Points { get; }

    /// <summary>How much of that the body doesn't hide. A course begins as its content shows it.</summary>
    protected virtual int Seen => 0;

    private string TapName => "MouseDown" + IndexNo;

    public override void EventRegister(bool enable, bool changeActive)
    {
        if (changeActive)
        {
            EventActive = enable;
        }

        if (enable && EventActive)
        {
            EventController.Instance.oneClickEventQueue.addController(TapName, MouseDown, WINDOWS_MODE.IN_MODEL_WIN, ModelView);
        }
        else
        {
            EventController.Instance.oneClickEventQueue.removeController(TapName, MouseDown);
        }
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        isLoaded = true;
        StandNear();
        LookAsAnswered(); // the question was there before the body
    }

    public override void Open() => EventRegister(true, false);

    public override void Close() => EventRegister(false, false);

    public override void Exit()
    {
        EventRegister(false, false);
        base.Exit();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CheckCorrentAnswer:
                CheckCorrentAnswer();
                break;
            case SceneMessageCMD.UpdateCurrentQuestionIndex when para is int number:
                Show(number);
                break;
            case SceneMessageCMD.Reset:
                isNear = false; // the view shows the whole body again
                break;
            case SceneMessageCMD.AcuExamIntoAnatomy or SceneMessageCMD.AcuExamExitAnatomy:
                EventRegister(cmd == SceneMessageCMD.AcuExamExitAnatomy, false);
                break;
        }
    }

    /// <summary>A touch of the model, in pixels.</summary>
    public void MouseDown(Vector3 point)
    {
        if (point != Vector3.Zero && !IsJudged && CanPlace && Camera.Main is { } camera
            && Touched(camera, new Vector2(point.X, point.Y)) is { } hit && hit.Object.Tag != ModelMoves.Ground)
        {
            Touch(hit);
        }
    }

    /// <summary>What of the model lies under a point of the screen.</summary>
    protected static RayHit? Touched(Camera camera, Vector2 point) =>
        RaySpace.Nearest(camera.RayThrough(point), out RayHit hit, Reach, ModelMoves.LayersSeenBy(camera) & ~Layers.Mask("acuqiu")) ? hit : null;

    /// <summary>
    /// A paper begins, also anew, with the part of the body on which its points lie, and with the side that shows them, once both are there.
    /// </summary>
    protected void StandNear()
    {
        if (!isLoaded || isNear || !Points.Any())
        {
            return;
        }

        isNear = true;
        int seen = Seen;
        TurnRound(); // face and nape are one region
        if (Seen <= seen)
        {
            TurnRound();
        }

        Box box = Points.Aggregate(Box.Empty, static (all, point) => all.With(point.Place.Position));
        Vector3 more = Node.Scale * Around;
        view.StartNear(new Box(box.Min - more, box.Max + more));
    }

    /// <summary>A judged answer is seen from where it was given.</summary>
    protected void LookAsAnswered()
    {
        if (Answer is { isShowAs: true, userSelectTextArray: [var camera, ..] })
        {
            ModelView.MoveBack(camera);
        }
    }

    protected abstract void Touch(RayHit hit);

    protected abstract void CheckCorrentAnswer();

    protected abstract void Show(int number);

    private void TurnRound() => Node.Rotation *= Angles.FromEuler(0, HalfTurn, 0);
}

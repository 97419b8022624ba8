using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Tilting the needle, and the score that follows every change.</summary>
public sealed partial class AcuPracticeOperationFunction
{
    private const float SpeedX = 10;
    private const float SpeedY = 5;

    /// <summary>A pixel tilts the same on every device.</summary>
    private const float FrameSeconds = 1 / 60f;

    private Vector3 prevMousePosition;

    /// <summary>Dragging tilts the needle.</summary>
    public bool IsZhenRot { get; private set; }

    private string DownName => "RotateDown" + IndexNo;

    private string MoveName => "RotateMove" + IndexNo;

    public override void EventRegister(bool enable, bool changeActive)
    {
        base.EventRegister(enable, changeActive);
        EventController input = EventController.Instance;
        if (enable && EventActive)
        {
            input.onefingerDownEventQueue.addController(DownName, RotateDown, WINDOWS_MODE.IN_MODEL_WIN, ModelView);
            input.onefingerMoveEventQueue.addController(MoveName, RotateMove, WINDOWS_MODE.IN_MODEL_WIN, ModelView);
        }
        else
        {
            input.onefingerDownEventQueue.removeController(DownName, RotateDown);
            input.onefingerMoveEventQueue.removeController(MoveName, RotateMove);
        }
    }

    public void RotateDown(Vector3 point) => prevMousePosition = point;

    public void RotateMove(Vector3 point, Vector3 moved)
    {
        Vector3 way = point - prevMousePosition;
        prevMousePosition = point;
        if (!IsZhenRot || IsJudged || inst is not { } needle || userSelectQiuObj is not { } marker)
        {
            return;
        }

        marker.Place.TurnInWorld(Vector3.UnitX, -way.Y * SpeedX * FrameSeconds);
        marker.Place.TurnInWorld(Vector3.UnitY, -way.X * SpeedY * FrameSeconds);
        float tilt = Angles.Degrees(MathF.Acos(Math.Clamp(Vector3.Dot(Node.DirectionToWorld(skinNormal), needle.Place.Up), -1, 1)));
        float angle = NeedleScore.Upright - tilt;
        Answer?.correctNeedleRotation = angle;
        CalculateScore();
        SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.AcuZhenRotValue, angle);
    }

    protected override void CheckCorrentAnswer()
    {
        base.CheckCorrentAnswer();
        OutputCurrentQuestionAnswerDetails();
    }

    private void CalculateScore()
    {
        var faults = new List<string>();
        bool Check(bool isRight, string fault)
        {
            if (!isRight)
            {
                faults.Add(fault);
            }

            return isRight;
        }

        int? depth = CompareDepth();
        bool isAngle = CheckNeedleRotation();
        bool isAstray = GoesAstray();
        bool isAtPoint = Check(userSelectQiuObj is { } marker && IsAtPoint(marker.Place.Position, Radius), "错误：针的位置不正确。");
        int score = NeedleScore.Part * new[]
        {
            isAtPoint,
            Check(Answer is { } answer && NeedleScore.IsSize(answer.correctZhenIndex, TempQuestionData.zhenspec), "错误：针的规格不正确。"),
            Check(depth == 0, "错误：进针深度不正确。"),
            Check(isAngle && !isAstray, "错误：针的旋转角度不正确。"),
        }.Count(isRight => isRight);
        Answer?.score = score;
        bool isHarmful = depth > 0 || isAstray || (_needleType == NeedleType.Direct && !NeedleScore.IsType(NeedleType.Direct, TempQuestionData.zhentrick));
        IsCorrect = isAtPoint && !isHarmful && score > NeedleScore.Fail; // elsewhere the best needle treats something else
        if (!IsCorrect)
        {
            Log.Info($"题目 {page} 答题错误：{string.Concat(faults)}");
        }
    }

    /// <summary>As <see cref="NeedleScore.CompareDepth"/>; none where nothing can be told.</summary>
    private int? CompareDepth()
    {
        if (Answer is not { } answer)
        {
            return null;
        }

        string asked = TempQuestionData.zhendepth ?? "";
        try
        {
            return NeedleScore.CompareDepth(answer.correctNeedleDepth, answer.correctZhenIndex, asked);
        }
        catch (FormatException failure)
        {
            bool isRange = failure.Message == NeedleScore.RangeFault;
            string told = isRange ? NeedleScore.RangeFault : asked.Length == 0 ? "处理针深度时发生未知错误" : "针深度数据格式错误";
            HttpTool.ToastMsg(told);
            kelto_log.error_log($"{told}: {asked}" + (isRange ? "" : $". 错误信息: {failure.Message}"));
            return null;
        }
    }

    private bool CheckNeedleRotation()
    {
        _needleType = Answer is { } answer ? NeedleScore.TypeOf(answer.correctNeedleRotation) ?? _needleType : _needleType;
        return NeedleScore.IsType(_needleType, TempQuestionData.zhentrick);
    }

    /// <summary>An upright needle may lean a little to any side, except beside the eye.</summary>
    private bool GoesAstray()
    {
        if (inst is not { } pin || CorrectAcupointsObj is not { Parent: { } body } point)
        {
            return false;
        }

        string method = KeltoAcuSubmodelDefined.QueryCaoZuoBySmName(TempQuestionData.correct ?? "");
        Vector3 needle = body.Place.DirectionToLocal(pin.Place.Up);
        Vector3 skin = body.Place.DirectionToLocal(Node.DirectionToWorld(skinNormal));
        return (_needleType != NeedleType.Direct && NeedleScore.LeansAgainst(method, IsOfRightSide(point), needle, skin))
            || NeedleScore.HurtsEye(method, IsOfRightSide(point), needle, skin);
    }

    /// <summary>For those who write questions.</summary>
    private void OutputCurrentQuestionAnswerDetails()
    {
        if (Answer is not { } answer)
        {
            Log.Info("当前题目尚未作答。");
            return;
        }

        QuestionUserList question = TempQuestionData;
        Log.Info($"当前题目 ID: {question.id}");
        Log.Info($"正确的针规格: {question.zhenspec}, 用户选择: {answer.correctZhenIndex}");
        Log.Info($"正确的针深度: {question.zhendepth}, 用户选择: {answer.correctNeedleDepth}");
        Log.Info($"正确的针位置: {question.correct}, 用户选择: {answer.userSelectTextArray?.ElementAtOrDefault(1)}");
        Log.Info($"正确的针旋转角度: {question.zhentrick}, 用户选择: {answer.correctNeedleRotation}");
        Log.Info(new string('-', 49));
    }
}

using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A motion of muscles and joints with its value at each moment, mirrored for muscles of the left side.</summary>
public class AnimationModelView : BaseAnimModelView
{
    private const int Movers = 4;
    private const int Helpers = 5;
    private const string TurningHead = "DA0100009";

    /// <summary>Muscles that turn the head to the other side.</summary>
    private static readonly string[] crossing =
    [
        "Am_TouShangXieJi_R", "Am_XiongSuoRuTuJi_R", "Am_QianXieJiaoJi_R", "Am_XieFangJi_R_01", "Am_XieFangJi_R_02", "Am_XieFangJi_R_03",
    ];

    /// <param name="view">What is shown.</param>
    /// <param name="initHighJrName">The muscle that the scene was opened for; empty when it was opened otherwise.</param>
    public AnimationModelView(ViewDescription view, string initHighJrName)
        : base(view)
    {
        _initHighJrName = initHighJrName;
        _animInfoDefinition = KeltoAnimInfoDefined.GetInstance().GetAnimInfoByNounNo(_kevrNoun?.nounNo ?? "");
        _pauseAtEndFrame = true;
        if (_animInfoDefinition is not { } motion)
        {
            return;
        }

        (_startTime, _endTime, _loop) = (motion.StartTime, motion.EndTime, IsYes(motion.IsLoop));
        if (!string.IsNullOrWhiteSpace(initHighJrName))
        {
            motion.IsMirror = JudgeIsMirror(initHighJrName, MusclesOf(Movers), MusclesOf(Helpers));
        }
    }

    protected string _initHighJrName { get; }

    public static AnimationModelView Of(BaseKeltoScene scene, string initHighJrName) => new(
        new ViewDescription(scene, FunctionID.ModelView_Anatomy, new NounContent(scene.SceneNoun), RecipeParts.Place), initHighJrName);

    public KeltoAnimInfoDefinition? GetAnimInfoDefinition() => _animInfoDefinition;

    public List<KeltoRightMenuDefinition> GetRightMenuDataList() => _animInfoDefinition?.KeltoRightMenuDefinitions ?? [];

    public List<KeltoAnimDyeMenuDefinition> GetDyeMenuDataList() => _animInfoDefinition?.KeltoAnimDyeMenuDefinitions ?? [];

    public List<KeltoAnimDyRangeDefinition> GetDyRangeDataList() => _animInfoDefinition?.KeltoAnimDyRangeDefinitions ?? [];

    public static Dictionary<string, SubmodelDefinition>? GetModelDicByModelList(KeltoAnimDyeMenuDefinition? menu) =>
        menu is null ? null : KeltoAnimDyeMenuDefined.GetInstance().GetModelDicByModelList(menu.ModelNameList);

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        if (currentShowMarker is { } mark)
        {
            ChangeCamera(mark.KevrNoun?.camera_params, false);
        }

        SendEndTitleMsg();
        UpdateDisplayModelsListInformation();
    }

    /// <summary>The motion has a pose of its own for either side.</summary>
    public override void ResetCamera()
    {
        base.ResetCamera();
        if (!IsBookMark)
        {
            ChangeCamera();
        }
    }

    public override void DragAnimProgress(float progress)
    {
        base.DragAnimProgress(progress);
        TellProgress(progress);
    }

    public override void AnimPlayEvent()
    {
        base.AnimPlayEvent();
        float length = _endTime - _startTime;
        TellProgress(length > 0 && pad.Alive() is { } player ? ((float)player.Time - _startTime) / length : 0);
    }

    /// <summary>Plays on from a place of the slider; from the start when that is the end.</summary>
    public void AnimPlay(float progress)
    {
        float time = _startTime + (_endTime * progress);
        AnimPlay(time >= _endTime ? _startTime : time, _endTime, _loop, _pauseAtEndFrame);
    }

    public void ResetPlay() => AnimPlay(_startTime, _endTime, _loop, true);

    /// <summary>Counts from the next end of the range on.</summary>
    public void SetLoopState(bool isLoop) => _loop = isLoop;

    /// <summary>What is measured and its value at a second, parted by "#"; nothing on both sides where no range is.</summary>
    public string GetDyRangeName(float time)
    {
        float frame = time * FrameRate;
        if (GetDyRangeDataList().Find(range => Holds(range, frame)) is not { } found)
        {
            return "#";
        }

        float share = (frame - found.StartFrame) / (found.EndFrame - found.StartFrame);
        return string.Create(CultureInfo.InvariantCulture, $"{found.DyType}#{Whole(float.Lerp(found.StartVaule, found.EndVaule, share))}{found.DyUnit}");
    }

    /// <summary>Whether a motion that was made for the right side shows a muscle of the left one.</summary>
    internal bool JudgeIsMirror(string firstSelectName, List<string> yuandong_list, List<string> xietong_list)
    {
        string name = "Am_" + firstSelectName;
        if (_kevrNoun?.nounNo == TurningHead && crossing.Contains(name.Replace("_L", "_R")))
        {
            return crossing.Contains(name);
        }

        string[] working = [.. yuandong_list, .. xietong_list];
        if (working.Contains(name))
        {
            return false;
        }

        if (working.Contains(name.Replace("_L", "_R")))
        {
            return true;
        }

        kelto_log.kelto_write_log(firstSelectName + "===not found in jr_list");
        return false;
    }

    private static bool Holds(KeltoAnimDyRangeDefinition range, float frame) =>
        range.StartFrame != range.EndFrame
        && frame >= Math.Min(range.StartFrame, range.EndFrame) && frame <= Math.Max(range.StartFrame, range.EndFrame);

    /// <summary>Positive values count up as soon as they are begun; the small rest of a calculation begins none.</summary>
    private static int Whole(float value)
    {
        const float rest = 0.001f;
        return (int)(value >= 0 ? MathF.Ceiling(value - rest) : MathF.Round(value, MidpointRounding.ToEven));
    }

    private List<string> MusclesOf(int dye) => GetDyeMenuDataList().Find(menu => menu.DyeId == dye)?.ModelNameList ?? [];

    private void ChangeCamera()
    {
        if (_animInfoDefinition is { } motion)
        {
            ChangeCamera(motion.IsMirror ? motion.CameraParamsL : motion.CameraParamsR, false);
            SetMirrorModel(motion.IsMirror);
        }
    }

    /// <summary>Turns left into right.</summary>
    private void SetMirrorModel(bool isMirror)
    {
        float width = MathF.Abs(Node.LocalScale.X);
        Node.LocalScale = Node.LocalScale with { X = isMirror ? -width : width };
    }

    private void TellProgress(float progress)
    {
        float time = (float)(pad.Alive()?.Time ?? 0);
        SendMessageInModelView(
            Id, FunctionID.All, SceneMessageCMD.AnimationProgress,
            string.Create(CultureInfo.InvariantCulture, $"{progress}#{GetDyRangeName(time)}"));
    }
}

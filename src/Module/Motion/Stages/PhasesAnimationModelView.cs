using System.Globalization;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A movement made of stages that follow each other. It plays whole, or one stage of it; its slider always means the whole.</summary>
public sealed class PhasesAnimationModelView : BaseAnimModelView
{
    private readonly KeltoAnimRelationDefinition? _relationDefinition;
    private readonly float _stageStartTime;
    private readonly float _stageDuration;
    private bool _stageLoop;

    public PhasesAnimationModelView(ViewDescription view)
        : base(view)
    {
        _relationDefinition = KeltoAnimRelationDefined.GetInstance().GetRelationInfoByAmNo(_kevrNoun?.nounNo ?? "");
        _animInfoDefinition = _relationDefinition?.AnimInfoDefinition;
        _pauseAtEndFrame = true;
        if (_animInfoDefinition is { } motion)
        {
            (_startTime, _endTime) = (_stageStartTime, _stageDuration) = (motion.StartTime, motion.EndTime);
            _loop = _stageLoop = IsYes(motion.IsLoop);
        }
    }

    public PhasesAnimationModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
        : this(new ViewDescription(scene, id, new NounContent(noun), place))
    {
    }

    public KeltoAnimRelationDefinition? GetRelationDefinition() => _relationDefinition;

    public KeltoAnimRelationDefinition? GetRelationInfo() => _relationDefinition;

    /// <summary>The stages in their order.</summary>
    public List<KeltoAnimRelationDefinition> GetPhasesInfo() => _relationDefinition?.Children ?? [];

    /// <summary>The length of each stage as a share of the whole.</summary>
    public float[] GetPhaseTimeRatios() =>
    [
        .. GetPhasesInfo().Select(stage => stage.AnimInfoDefinition is { } motion && _stageDuration > 0
            ? (motion.EndTime - motion.StartTime) / _stageDuration : 0),
    ];

    /// <summary>The first stage that covers a second; empty when none does.</summary>
    public string GetStageChName(float time) => GetPhasesInfo()
        .Find(stage => stage.AnimInfoDefinition is { } motion && motion.StartTime <= time && time <= motion.EndTime)?.AmChName ?? "";

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        SendEndTitleMsg();
        UpdateDisplayModelsListInformation();
    }

    /// <summary>Plays on from a share of the whole; what lies behind the range in force begins it anew.</summary>
    public void AnimPlay(float progress)
    {
        float time = _stageDuration * progress;
        AnimPlay(time >= _endTime ? _startTime : time, _endTime, _loop, _pauseAtEndFrame);
    }

    /// <summary>Plays one stage only. Whether it repeats stays as it was.</summary>
    public void ChangeStage(KeltoAnimRelationDefinition relationDefinition)
    {
        if (relationDefinition.AnimInfoDefinition is { } stage && stage.EndTime > stage.StartTime)
        {
            PlayRange(stage.StartTime, stage.EndTime);
        }
    }

    /// <summary>Plays the whole again.</summary>
    public void ResetPlay() => PlayRange(_stageStartTime, _stageDuration);

    public void SetLoopState(bool isLoop) => _loop = _stageLoop = isLoop;

    /// <summary>Opens a motion of a stage over this scene.</summary>
    public void IntoMotionDetailScene(KeltoAnimRelationDefinition relationDefinition) =>
        SceneManagement.Open(
            CareMode.IsOn ? new DzfxSecondSceneGH(relationDefinition.AmNo) : new MotionDetailScene(relationDefinition.AmNo, "motionDetail"),
            AddScentType.Overlay);

    public override void DragAnimProgress(float progress)
    {
        ShowMoment(_stageDuration * progress);
        TellProgress();
    }

    public override void AnimPlayEvent()
    {
        base.AnimPlayEvent();
        TellProgress();
    }

    private void PlayRange(float from, float to)
    {
        (_startTime, _endTime) = (from, to);
        AnimPlay(from, to, _stageLoop, true);
    }

    private void TellProgress()
    {
        float time = (float)(pad.Alive()?.Time ?? 0);
        float share = _stageDuration > 0 ? time / _stageDuration : 0;
        Tell(SceneMessageCMD.AnimationProgress, string.Create(CultureInfo.InvariantCulture, $"{share}#{GetStageChName(time)}"));
    }
}

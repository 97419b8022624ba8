namespace Kelto.Module;

[StandIn]
public sealed class ACUKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

[StandIn]
public sealed class ACUSystemKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

[StandIn]
public sealed class ACUDongScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

[StandIn]
public sealed class ErXueKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

[StandIn]
public sealed class ACUCutAnatomyKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

[StandIn]
public sealed class AnatomyTrainKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

/// <summary>The points that the hour of the day opens.</summary>
[StandIn]
public sealed class TimeStitchFguiScene() : PendingPageScene("TimeStitch");

[StandIn]
public sealed class AcuLeftMenuFunction(
    BaseModelView view, FunctionID fid, AcuLeftType type, bool active, bool isPPTMode)
    : PendingFunction(view, fid, active)
{
    public AcuLeftType Type { get; set; } = type;

    public bool isPPTMode { get; set; } = isPPTMode;

    public bool isHideHelpBtn { get; set; }
}

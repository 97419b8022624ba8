namespace Kelto.Module;

[StandIn]
[SceneFor("ACU", "ACU_LITE", "ACU_PLUS")]
public sealed class ACUKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

[StandIn]
[SceneFor("AcuSystem")]
public sealed class ACUSystemKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

[StandIn]
[SceneFor("ACU_DONG")]
public sealed class ACUDongScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

[StandIn]
[SceneFor("ACU_ERXUE")]
public sealed class ErXueKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

[StandIn]
[SceneFor("ACUCutAnatomy")]
public sealed class ACUCutAnatomyKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

[StandIn]
[SceneFor("ANATOMY_TRAIN")]
public sealed class AnatomyTrainKeltoScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

/// <summary>The points that the hour of the day opens.</summary>
[StandIn]
[ScreenFor("TimeStitch")]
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

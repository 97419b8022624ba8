namespace Kelto.Module;

[StandIn]
public sealed class ModelKeltoSceneGH(string noun) : PendingScene(noun);

[StandIn]
public sealed class GXBZJGXTSceneGH(string noun) : PendingScene(noun);

[StandIn]
public sealed class MuscleMotionSceneGH(string noun) : PendingScene(noun);

[StandIn]
public sealed class AcuSceneGH(string noun) : PendingScene(noun);

[StandIn]
public sealed class AcuSystemSceneGH(string noun) : PendingScene(noun);

[StandIn]
public sealed class DzfxSceneGH(string noun) : PendingScene(noun);

[StandIn]
public sealed class QzdSceneGH(string noun) : PendingScene(noun);

[StandIn]
public sealed class PSJSceneGH(string noun) : PendingScene(noun);

[StandIn]
public sealed class CirculatorySystemSceneGH(string noun) : PendingScene(noun);

[StandIn]
public sealed class CranialNerveSceneGH(string noun) : PendingScene(noun);

/// <summary>
/// The large-print home pages. The launcher will save "GuanHuai" = 1; while there is none nothing may be saved, as
/// all content would then open in scenes of the care mode.
/// </summary>
[StandIn]
public static class CareMode
{
    public static void Launch() => HttpTool.ToastMsg("该功能即将开放");
}

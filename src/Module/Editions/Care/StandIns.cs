namespace Kelto.Module;

[StandIn]
[CareSceneFor("MODELS", "KEVR_MODELS", "DetailSystem", "LCJP_MODELS")]
public sealed class ModelKeltoSceneGH(string noun) : PendingScene(noun);

[StandIn]
[CareSceneFor("ALL_BONE_SIGN", "ALL_BONE_STRUCTRURE", "ALL_BONE_Form", "CLD")]
public sealed class GXBZJGXTSceneGH(string noun) : PendingScene(noun);

[StandIn]
[CareSceneFor("MUSCLE_ANIMATION", "GUANJIE_ANIMATION")]
public sealed class MuscleMotionSceneGH(string noun) : PendingScene(noun);

[StandIn]
[CareSceneFor("ACU", "ACU_LITE", "ACU_PLUS")]
public sealed class AcuSceneGH(string noun) : PendingScene(noun);

[StandIn]
[CareSceneFor("AcuSystem")]
public sealed class AcuSystemSceneGH(string noun) : PendingScene(noun);

[StandIn]
[CareSceneFor("DZFX")]
public sealed class DzfxSceneGH(string noun) : PendingScene(noun);

[StandIn]
[CareSceneFor("ALL_START_STOP")]
public sealed class QzdSceneGH(string noun) : PendingScene(noun);

[StandIn]
[CareSceneFor("PSJ")]
public sealed class PSJSceneGH(string noun) : PendingScene(noun);

[StandIn]
[CareSceneFor("CirculatorySystem")]
public sealed class CirculatorySystemSceneGH(string noun) : PendingScene(noun);

[StandIn]
[CareSceneFor("CranialNerve")]
public sealed class CranialNerveSceneGH(string noun) : PendingScene(noun);

/// <summary>
/// The large-print home pages. The launcher will save "GuanHuai" = 1; while there is none nothing may be saved, as
/// all content would then open in scenes of the care mode.
/// </summary>
[StandIn]
public static class CareDoor
{
    [ScreenFor("GuanHuai")]
    internal static BaseKeltoScene? Launch()
    {
        HttpTool.ToastMsg("该功能即将开放");
        return null;
    }
}

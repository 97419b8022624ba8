/*
 * Ties the care mode's topic, motion and acupoint keys to scenes that rest wholly on PendingScene.
 * The classes pass their noun on and add no members, so a change in PendingScene reaches them all.
 * Where an attribute lists several keys, they lead to the same class.
 */
namespace Kelto.Module;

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

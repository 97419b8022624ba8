/*
 * Registers the KF_V2_ANIMATION scene, whose behaviour comes entirely from PendingScene.
 */
namespace Kelto.Module;

[StandIn]
[SceneFor("KF_V2_ANIMATION")]
public sealed class KFAnimScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

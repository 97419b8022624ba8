/*
 * Ties the scene type FBX_TOOL to a scene that adds nothing to PendingScene.
 */
namespace Kelto.Module;

[StandIn]
[SceneFor("FBX_TOOL")]
public sealed class FbxToolsKeltoScene(string noun) : PendingScene(noun);

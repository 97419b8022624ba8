using Kelto.Module;

[assembly: StandInCommands(
    SceneReactMessage.connectMuscle, SceneReactMessage.consoleConnectMuscle, SceneReactMessage.kayaMuscle,
    SceneReactMessage.consoleKaYaMuscle, SceneReactMessage.kayaModel, SceneReactMessage.yingxiangbuwei)]

namespace Kelto.Module;

[StandIn]
[SceneFor("KAYA")]
public sealed class KayaScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);

using Kelto.Module;

[assembly: StandInCommands(
    SceneReactMessage.connectMuscle, SceneReactMessage.consoleConnectMuscle, SceneReactMessage.kayaMuscle,
    SceneReactMessage.consoleKaYaMuscle, SceneReactMessage.kayaModel, SceneReactMessage.yingxiangbuwei)]

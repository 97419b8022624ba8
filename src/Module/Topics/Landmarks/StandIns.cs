using Kelto.Module;

[assembly: StandInCommands(
    SceneReactMessage.chooseGXBZ, SceneReactMessage.chooseGXJG, SceneReactMessage.chooseGXXT,
    SceneReactMessage.CancelSelectGXBZ, SceneReactMessage.CancelSelectGXJG, SceneReactMessage.CancelSelectGXXT)]

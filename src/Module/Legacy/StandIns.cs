using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.PhysicalBack)]

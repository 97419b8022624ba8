using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.OpenJGCSPanel)]

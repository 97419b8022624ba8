using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.ExitGuPenAnim)]

using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.IntoArZorbel)]

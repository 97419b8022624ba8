using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.IntoArZorbel, SceneReactMessage.ARBack)]

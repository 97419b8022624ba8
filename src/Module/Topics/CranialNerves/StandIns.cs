using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.OpenNerveConductionSt)]

using Kelto.Module;

[assembly: StandInCommands(
    SceneReactMessage.ShowBookmark, SceneReactMessage.TarvonikOldMarkConvert)]

using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.WxLoginUserInfo, SceneReactMessage.VerifyLoginRes)]

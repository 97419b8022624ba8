using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.IntoArZorbel, SceneReactMessage.ARBack)]

namespace Kelto.Module;

[StandIn]
public sealed class ARFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class ImgShowFunction(BaseKeltoScene scene, FunctionID fid, string baseImage, string topImage, bool active)
    : PendingSceneFunction(scene, fid, active)
{
    public string BaseImage { get; set; } = baseImage;

    public string TopImage { get; set; } = topImage;
}

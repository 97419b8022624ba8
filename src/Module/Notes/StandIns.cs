using Kelto.Module;

[assembly: StandInCommands(
    SceneReactMessage.ShowBookmark, SceneReactMessage.TarvonikOldMarkConvert)]

namespace Kelto.Module;

/// <summary>The pictures that were laid over a saved view.</summary>
[StandIn]
public sealed class ImportImageFunction(BaseModelView view, MarkerEntity mark, FunctionID fid, bool active)
    : PendingFunction(view, fid, active)
{
    public MarkerEntity Mark { get; } = mark;

    public void OnImageSeleced(ImageItem picture)
    {
    }

    public void OnDeleteImage(ImageItem picture)
    {
    }
}

using Kelto.Module;

[assembly: StandInCommands(
    SceneReactMessage.ShowBookmark, SceneReactMessage.TarvonikOldMarkConvert)]

namespace Kelto.Module;

/// <summary>A saved view with its labels.</summary>
[StandIn]
public sealed class LabelKeltoScene(MarkerEntity mark, LabelMode labelMode, string sceneType, PPTRkeyMode mode)
    : PendingScene(mark.nounNo, mode)
{
    public LabelMode labelMode { get; } = labelMode;

    public string LabelSceneType { get; } = sceneType;
}

/// <summary>The pictures that were laid over a saved view.</summary>
[StandIn]
public sealed class ImportImageFunction(BaseModelView view, MarkerEntity mark, FunctionID fid, bool active)
    : PendingFunction(view, fid, active)
{
    public MarkerEntity Mark { get; } = mark;
}

/// <summary>The labels of a saved view.</summary>
[StandIn]
public sealed class ModelLabelFunction(BaseModelView view, FunctionID fid, bool active, LabelMode mode, MarkerEntity mark)
    : PendingFunction(view, fid, active)
{
    public LabelMode Mode { get; } = mode;

    public MarkerEntity Mark { get; } = mark;
}

/// <summary>The labels of a saved view of a bone's details.</summary>
[StandIn]
public sealed class BzJgLabelFunction(BaseModelView view, FunctionID fid, bool active, LabelMode mode, MarkerEntity mark)
    : PendingFunction(view, fid, active)
{
    public LabelMode Mode { get; } = mode;

    public MarkerEntity Mark { get; } = mark;
}

[StandIn]
public sealed class NoteEditFunction : PendingFunction
{
    public NoteEditFunction(BaseModelView view, FunctionID fid, FolderType folder, bool active)
        : base(view, fid, active) => Folder = folder;

    public NoteEditFunction(BaseModelView view, MarkerEntity mark, FunctionID fid, FolderType folder, bool active)
        : this(view, fid, folder, active) => Mark = mark;

    public FolderType Folder { get; }

    public MarkerEntity? Mark { get; }
}

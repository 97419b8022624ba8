namespace Kelto.Module;

/// <summary>The pictures that were laid over a saved view.</summary>
public sealed class ImportImageFunction(BaseModelView view, MarkerEntity mark, FunctionID fid, bool active)
    : PendingFunction(view, fid, active)
{
    public MarkerEntity Mark { get; } = mark;
}

/// <summary>The labels of a saved view.</summary>
public sealed class ModelLabelFunction(BaseModelView view, FunctionID fid, bool active, LabelMode mode, MarkerEntity mark)
    : PendingFunction(view, fid, active)
{
    public LabelMode Mode { get; } = mode;

    public MarkerEntity Mark { get; } = mark;
}

/// <summary>The labels of a saved view of a bone's details.</summary>
public sealed class BzJgLabelFunction(BaseModelView view, FunctionID fid, bool active, LabelMode mode, MarkerEntity mark)
    : PendingFunction(view, fid, active)
{
    public LabelMode Mode { get; } = mode;

    public MarkerEntity Mark { get; } = mark;
}

/// <summary>Lines around the parts that a label names.</summary>
public sealed class OutLineFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

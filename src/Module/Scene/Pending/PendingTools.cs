/*
 * Declares tool functions that pass view or scene, id and active flag to their base; the teaching
 * panel and the image display also keep settings that can be changed after construction.
 */
namespace Kelto.Module;

public sealed class ARFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class GIFShareFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class TeachPenFuction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class PaintMapFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class TeachPanelFunction(BaseModelView view, FunctionID fid, bool active, bool with3DBrush, int penType)
    : PendingFunction(view, fid, active)
{
    public bool With3DBrush { get; set; } = with3DBrush;

    public int PenType { get; set; } = penType;
}

/// <summary>
/// Both images are plain strings, base before top, so a swapped pair compiles unnoticed; the active
/// flag follows them.
/// </summary>
public sealed class ImgShowFunction(BaseKeltoScene scene, FunctionID fid, string baseImage, string topImage, bool active)
    : PendingSceneFunction(scene, fid, active)
{
    public string BaseImage { get; set; } = baseImage;

    public string TopImage { get; set; } = topImage;
}

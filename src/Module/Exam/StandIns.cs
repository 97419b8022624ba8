namespace Kelto.Module;

[StandIn]
public sealed class ChapterFunction(BaseKeltoScene scene, FunctionID fid, MenuData data, bool active)
    : PendingPage(scene, fid, active)
{
    public MenuData Data { get; set; } = data;
}

[StandIn]
public sealed class ErrorChapterFunction(BaseKeltoScene scene, FunctionID fid, MenuData data, bool active)
    : PendingPage(scene, fid, active)
{
    public MenuData Data { get; set; } = data;
}

[StandIn]
public sealed class ExamOptionControllerFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PendingSceneFunction(scene, fid, active);

[StandIn]
public sealed class ExamOptionUIFunction(BaseKeltoScene scene, FunctionID fid, ExamOptionMode mode, bool active)
    : PendingPage(scene, fid, active)
{
    public ExamOptionMode Mode { get; set; } = mode;
}

/*
 * Gives four study functions that only hand their arguments to a pending base, two bound to a
 * model view and two to a scene, and a layer table that the current world holds as a single
 * instance.
 */
using Kelto.Engine;

namespace Kelto.Module;

public sealed class StudyEdgeTipFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class BuildingUpBodyFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class StudyModelDetailFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PendingSceneFunction(scene, fid, active);

public sealed class StudyModelDirectoryFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PendingPage(scene, fid, active);

/// <summary>The study mode's table of layers.</summary>
public sealed class StudyLayerDefined
{
    public object? curStudyInfo { get; set; }

    public static StudyLayerDefined GetInstance() => World.Current.Single<StudyLayerDefined>();
}

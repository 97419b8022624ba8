/*
 * Passes constructor arguments on to base classes without adding behaviour: pending bases for the
 * edge tab, the detail page and the directory, ModelMessageFunction for the last. The layer table
 * comes from the current world, and its curStudyInfo is untyped, so readers must cast it.
 */
using Kelto.Engine;

namespace Kelto.Module;

[StandIn]
public sealed class StudyEdgeTipFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class StudyModelDetailFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PendingSceneFunction(scene, fid, active);

[StandIn]
public sealed class StudyModelDirectoryFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PendingPage(scene, fid, active);

/// <summary>The study mode's table of layers.</summary>
[StandIn]
public sealed class StudyLayerDefined
{
    public object? curStudyInfo { get; set; }

    public static StudyLayerDefined GetInstance() => World.Current.Single<StudyLayerDefined>();
}

[StandIn]
public sealed class StudyISOModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

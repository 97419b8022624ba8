using System.Numerics;
using Kelto.Engine;
using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.ExitGuPenAnim)]

namespace Kelto.Module;

[StandIn]
public sealed class StageMenuListFuction(BaseModelView view, FunctionID fid, bool active) : PendingMenu(view, fid, active);

[StandIn]
public sealed class StageAnimFuntion(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class RightMeunFuntion(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class DetailAnimationFuntion(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class DetailRigthMeunFuntion(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class ClinicalModelBottomMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class DeepMotionFunction(BaseModelView view, FunctionID fid, bool active) : PendingMenu(view, fid, active);

[StandIn]
public sealed class FreeAnimJiZhuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class BuildingUpBodyModelView(
    BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, string initHighJrName)
    : AnimationModelView(new ViewDescription(scene, id, new NounContent(noun), place), initHighJrName);

[StandIn]
public sealed class ClinicalModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, PPTRkeyMode mode)
    : PendingView(scene, noun, id, place)
{
    public PPTRkeyMode pptRkeyMode { get; } = mode;
}

[StandIn]
public sealed class PhasesAnimationModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : AnimationModelView(new ViewDescription(scene, id, new NounContent(noun), place), "");

[StandIn]
public sealed class FreeAnimModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);

[StandIn]
public sealed class DeepMotionModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);

/// <summary>The captured motion that was asked for.</summary>
[StandIn]
public sealed class DeepMotionDefind
{
    public int ActionId { get; set; }

    public static DeepMotionDefind GetInstance() => World.Current.Single<DeepMotionDefind>();
}

[StandIn]
public sealed class PoseVideoPlayerPanel : BasePanel
{
    public void Show(object?[] viewAndTemplate) => Init(viewAndTemplate, false);
}

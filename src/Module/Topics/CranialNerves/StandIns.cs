using System.Numerics;
using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.OpenNerveConductionSt)]

namespace Kelto.Module;

[StandIn]
public sealed class CranialNerveFunction(BaseModelView view, FunctionID fid, bool active) : PendingMenu(view, fid, active);

[StandIn]
public sealed class CranialNerveModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);

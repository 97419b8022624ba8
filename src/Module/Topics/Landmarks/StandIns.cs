using System.Numerics;
using Kelto.Module;

[assembly: StandInCommands(
    SceneReactMessage.chooseGXBZ, SceneReactMessage.chooseGXJG, SceneReactMessage.chooseGXXT,
    SceneReactMessage.CancelSelectGXBZ, SceneReactMessage.CancelSelectGXJG, SceneReactMessage.CancelSelectGXXT)]

namespace Kelto.Module;

[StandIn]
public sealed class PSJClickFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class PSJModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);

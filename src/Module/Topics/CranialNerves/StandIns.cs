using System.Numerics;
using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.OpenNerveConductionSt)]

namespace Kelto.Module;

[StandIn]
public sealed class CranialNerveUiPanel : PendingPanel;

[StandIn]
public sealed class CranialNerveModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);

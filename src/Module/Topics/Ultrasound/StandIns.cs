using System.Numerics;
using Kelto.Module;

[assembly: StandInCommands(SceneReactMessage.OpenJGCSPanel)]

namespace Kelto.Module;

[StandIn]
public sealed class JGCSMenuListFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class JGCSSecondMenuListFunction(BaseModelView view, FunctionID fid, List<string> probes, bool active)
    : PendingFunction(view, fid, active)
{
    public List<string> Probes { get; set; } = probes;
}

/// <summary>Ultrasound: the body with its probe positions.</summary>
[StandIn]
public sealed class JGCSModelView : PendingView
{
    private JGCSModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
        : base(scene, noun, id, place)
    {
    }

    public static JGCSModelView Create(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place) =>
        new(scene, noun, id, place);
}

[StandIn]
public sealed class JGCSSecondModelView : PendingView
{
    private JGCSSecondModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
        : base(scene, noun, id, place)
    {
    }

    public static JGCSSecondModelView Create(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, List<string> emergency, List<string> hidden) =>
        new(scene, noun, id, place);
}

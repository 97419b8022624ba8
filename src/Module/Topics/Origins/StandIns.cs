/*
 * Two views over PendingView: one switches a muscle's object on or off by name and ignores a name
 * it cannot find, the other keeps the row and muscles it was made with for reading.
 */
using System.Numerics;

namespace Kelto.Module;

[StandIn]
public sealed class QzdModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place)
{
    /// <summary>Shows a muscle or hides it.</summary>
    public void SetMuscleActive(string name, bool isShown) => GetModelByName(name)?.Object.IsOn = isShown;
}

[StandIn]
public sealed class SingleQzdModelView(
    BaseKeltoScene scene, Vector3 place, AnatomyModelView? parent, string models, string sceneType, kevr_rgb? row,
    string muscles)
    : PendingView(scene, place, parent, models, sceneType)
{
    public kevr_rgb? curQzdInfo { get; } = row;

    public string Muscles { get; } = muscles;
}

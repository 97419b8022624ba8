/*
 * Declares the circulation's panel and model view on the pending base types. The view's
 * constructors are private, so one is made through Create, either from a noun or from a marker
 * with its mode, and both ways only hand their arguments to the base.
 */
using System.Numerics;

namespace Kelto.Module;

[StandIn]
public sealed class CirculatorySystemUiPanel : PendingPanel;

[StandIn]
public sealed class CirculatorySystemModelView : PendingView
{
    private CirculatorySystemModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
        : base(scene, noun, id, place)
    {
    }

    private CirculatorySystemModelView(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 place, PPTRkeyMode mode)
        : base(scene, mark, id, place, mode)
    {
    }

    public static CirculatorySystemModelView Create(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place) =>
        new(scene, noun, id, place);

    public static CirculatorySystemModelView Create(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 place, PPTRkeyMode mode) =>
        new(scene, mark, id, place, mode);
}

/*
 * Passes the arguments of both ways of opening, by mark or by rows, on to PendingView and itself
 * keeps only the rows, which stay empty for a mark.
 */
using System.Numerics;

namespace Kelto.Module;

[StandIn]
public sealed class OralPouMianModelView : PendingView
{
    public OralPouMianModelView(BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 place, PPTRkeyMode mode)
        : base(scene, mark, id, place, mode)
    {
    }

    public OralPouMianModelView(
        BaseKeltoScene scene, Vector3 place, AnatomyModelView? parent, string models, string sceneType,
        List<res_oral_poumian> rows)
        : base(scene, place, parent, models, sceneType) => Rows = rows;

    public List<res_oral_poumian> Rows { get; } = [];
}

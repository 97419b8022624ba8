/*
 * Declares small forms of the types for scans: a menu without additions, a panel whose point
 * methods do nothing, and a component with a list.
 */
using Kelto.Engine;

namespace Kelto.Module;

[StandIn]
public sealed class ZSMXRightMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class ZSMXPointUIPanel : BasePanel
{
    /// <summary>
    /// Init gets view and points as one array, in this order.
    /// </summary>
    public void Show(BaseModelView view, List<SceneObject> points) => Init(new object?[] { view, points }, false);

    public void RefreshPoint()
    {
    }

    public void LieBehindTheModel(bool isBehind)
    {
    }
}

/// <summary>The points that a scanned model brings along.</summary>
[StandIn]
public sealed class SetZSBBpoint : Component
{
    public List<SceneObject> point { get; set; } = [];
}

/*
 * Declares the menus, message functions and model view of the trigger-point scenes. Their
 * constructors hand the scene or view, the function id and the active flag on to a base class;
 * where a display mode or a list of triggers is passed as well, the class keeps it in a property
 * of its own.
 */
using System.Numerics;

namespace Kelto.Module;

[StandIn]
public sealed class CFDLeftMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingMenu(view, fid, active);

[StandIn]
public sealed class CFDSecondLeftMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingMenu(view, fid, active);

[StandIn]
public sealed class CFDModelMessageUIFunctionV2(BaseModelView view, FunctionID fid, ShowCfdType showType, bool active)
    : PendingFunction(view, fid, active)
{
    /// <summary>
    /// Starts with the constructor's value and can be changed afterwards, unlike CurShowCfdType of
    /// CFDModelViewV2.
    /// </summary>
    public ShowCfdType ShowType { get; set; } = showType;
}

[StandIn]
public sealed class CFDRightMenuFunction(BaseModelView view, FunctionID fid, ShowCfdType showType, bool active)
    : PendingFunction(view, fid, active)
{
    public ShowCfdType ShowType { get; set; } = showType;
}

[StandIn]
public sealed class CfdSkinElementListFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PendingSceneFunction(scene, fid, active);

[StandIn]
public sealed class CFDModelViewV2(
    BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, ShowCfdType showType = ShowCfdType.None,
    List<trigger_submodel>? triggers = null)
    : PendingView(scene, noun, id, place)
{
    public ShowCfdType CurShowCfdType { get; } = showType;

    /// <summary>
    /// Null if the caller names none; otherwise the caller's own list, not a copy.
    /// </summary>
    public List<trigger_submodel>? Triggers { get; } = triggers;
}

/*
 * Gives several topics their functions as thin types that add no methods to PendingFunction,
 * PendingMenu, PendingPage or PendingSceneFunction. A constructor hands its view or scene, its id
 * and its active flag to the base. A value the base has no parameter for, such as a ShowCfdType or
 * a list, is kept in a settable property of the type itself.
 */
namespace Kelto.Module;

public sealed class BZJGMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active)
{
    /// <summary>
    /// Starts as multi, while SingleQzdKeltoModelFunction starts as simple. The two properties are
    /// separate, so setting one leaves the other as it was.
    /// </summary>
    public MessageMode currentMessageMode { get; set; } = MessageMode.multi;
}

public sealed class SingleQzdKeltoModelFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active)
{
    public MessageMode currentMessageMode { get; set; } = MessageMode.simple;
}

/// <summary>
/// Null is the zero value, so a field of this type that is left at its default holds Null and not
/// simple.
/// </summary>
public enum MessageMode
{
    Null,
    simple,
    multi,
}

public sealed class PSJClickFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class CFDLeftMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingMenu(view, fid, active);

public sealed class CFDSecondLeftMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingMenu(view, fid, active);

public sealed class JGCSMenuListFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class OralPouMianFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class CirculatorySystemFunction(BaseModelView view, FunctionID fid, bool active) : PendingMenu(view, fid, active);

public sealed class CranialNerveFunction(BaseModelView view, FunctionID fid, bool active) : PendingMenu(view, fid, active);

public sealed class GJYDFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class ZSMXPointFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class ZSMXRightMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class CFDModelMessageUIFunctionV2(BaseModelView view, FunctionID fid, ShowCfdType showType, bool active)
    : PendingFunction(view, fid, active)
{
    public ShowCfdType ShowType { get; set; } = showType;
}

public sealed class CFDRightMenuFunction(BaseModelView view, FunctionID fid, ShowCfdType showType, bool active)
    : PendingFunction(view, fid, active)
{
    public ShowCfdType ShowType { get; set; } = showType;
}

public sealed class CFDRightListFunction(BaseModelView view, FunctionID fid, List<trigger_submodel>? triggers, bool active)
    : PendingFunction(view, fid, active)
{
    /// <summary>
    /// Null stays null and does not become an empty list, so test it before looping. Otherwise this
    /// is the caller's own list, and a change to it shows on both sides.
    /// </summary>
    public List<trigger_submodel>? Triggers { get; set; } = triggers;
}

public sealed class JGCSSecondMenuListFunction(BaseModelView view, FunctionID fid, List<string> probes, bool active)
    : PendingFunction(view, fid, active)
{
    public List<string> Probes { get; set; } = probes;
}

/// <summary>
/// Two flags stand side by side in the constructor: the first goes to the base, the second only
/// into IsPageOnly. Swapping them still compiles.
/// </summary>
public sealed class CFDAreaFunction(BaseKeltoScene scene, FunctionID fid, bool active, bool isPageOnly)
    : PendingPage(scene, fid, active)
{
    public bool IsPageOnly { get; set; } = isPageOnly;
}

public sealed class CFDSchemeFunction(BaseKeltoScene scene, FunctionID fid, bool active, bool isPageOnly)
    : PendingPage(scene, fid, active)
{
    public bool IsPageOnly { get; set; } = isPageOnly;
}

public sealed class CfdSkinElementListFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PendingSceneFunction(scene, fid, active);

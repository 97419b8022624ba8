/*
 * Gives each kind of model message a type of its own over ModelMessageFunction, with nothing
 * added, and adds a search whose fading choice is fixed at construction.
 */
namespace Kelto.Module;

public sealed class StudyISOModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class YogaModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class ClinicalModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class JgcsModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class AnimModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

/// <summary>The search within a view.</summary>
public sealed class ModelSearchFunction(BaseModelView view, FunctionID fid, bool isFadeOther, bool active)
    : PendingFunction(view, fid, active)
{
    /// <summary>
    /// Fading is on when it isn't mentioned. A lone bool is therefore the active flag: (view, fid,
    /// false) gives an inactive search with IsFadeOther true.
    /// </summary>
    public ModelSearchFunction(BaseModelView view, FunctionID fid, bool active)
        : this(view, fid, true, active)
    {
    }

    public bool IsFadeOther { get; } = isFadeOther;
}

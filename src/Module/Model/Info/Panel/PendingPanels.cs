/*
 * Declares panel types that differ from ModelMessageFunction only in their type: each hands view,
 * function id and active flag to the base constructor and overrides nothing, so a change there
 * reaches them all.
 */
namespace Kelto.Module;

public sealed class StudyISOModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class YogaModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class ClinicalModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class JgcsModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class AnimModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

/*
 * Declares scene functions that add no members of their own: each constructor passes the view, the
 * id and the active flag to its base class. StageMenuListFuction and DeepMotionFunction get their
 * behaviour from PendingMenu, the others from PendingFunction. The types differ by name and base
 * alone, so a change in either base reaches its subclasses here.
 */
namespace Kelto.Module;

public sealed class AnimPanelFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class StageMenuListFuction(BaseModelView view, FunctionID fid, bool active) : PendingMenu(view, fid, active);

public sealed class StageAnimFuntion(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class RightMeunFuntion(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class DetailAnimationFuntion(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class DetailRigthMeunFuntion(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class ClinicalModelBottomMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class DeepMotionFunction(BaseModelView view, FunctionID fid, bool active) : PendingMenu(view, fid, active);

public sealed class FreeAnimJiZhuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

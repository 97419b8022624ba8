namespace Kelto.Module;

/// <summary>Brings the area in which drags turn the body while everywhere else they draw on it.</summary>
public sealed class AcuTouchAreaFunction(BaseModelView view, FunctionID fid, bool active) : PracticePanelHost<AcuTouchAreaPanel>(view, fid, active);

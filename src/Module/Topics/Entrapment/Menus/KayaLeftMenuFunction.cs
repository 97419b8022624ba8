namespace Kelto.Module;

/// <summary>Holds the switch of the skin.</summary>
public class KayaLeftMenuFunction(BaseModelView view, FunctionID fid, bool defaultActive)
    : TopicPanelFunction<KayaLeftMenuPanel>(view, fid, defaultActive);

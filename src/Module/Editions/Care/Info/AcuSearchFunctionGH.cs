namespace Kelto.Module;

/// <summary>Finds an acupoint in large print.</summary>
public sealed class AcuSearchFunctionGH(BaseModelView view, FunctionID fid, bool active) : AcuSearchFunction(view, fid, active)
{
    protected override UIPanelProxy CreatePanel() => UiManager.CreateUComponentAgent<JLSearchPanelGH>(this, null, false, UIDisplayArea.Right, -1);
}

/// <summary>The panel with larger parts.</summary>
public sealed class JLSearchPanelGH : JLSearchPanel;

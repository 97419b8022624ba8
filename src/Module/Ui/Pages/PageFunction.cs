using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Shows a packaged component as a whole page and does what the page offers. The component's class finds it as its
/// <see cref="GPanel{T}.BindingFunction"/>.
/// </summary>
public class PageFunction(BaseKeltoScene scene, string package, string component, FunctionID fid = FunctionID.All)
    : BaseSceneFunction(scene, fid, true)
{
    public virtual string PackageName { get; set; } = package;

    public virtual string ComponentName { get; set; } = component;

    /// <summary>Others exist in portrait only; a wide window shows them as a column in the middle.</summary>
    protected virtual bool FillsWindow => false;

    protected UiComponent Page => _uiAgent!.TargetPanel;

    public override void UiInstance(bool isHorizontal)
    {
        if (!FillsWindow)
        {
            _uiAgent = PortraitPage.Create(this, PackageName, ComponentName);
            return;
        }

        _uiAgent = CreateGcomponentAgent(PackageName, ComponentName, true);
        Page.DataB = this;
    }

    public virtual void GotoBack()
    {
        kelto_log.kelto_write_log("返回");
        GoBack();
    }
}

using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The base of the module's own components.</summary>
public class CustomGComponent : UiComponent
{
    /// <summary>The page's scene has come back to the front.</summary>
    public virtual void RestoreToFront()
    {
    }
}

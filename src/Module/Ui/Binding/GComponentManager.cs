using Kelto.Ui.Toolkit;

namespace Kelto.Module;

public static class GComponentManager
{
    /// <summary>Loads the common package and registers the bar that all information panels share.</summary>
    public static void InitExtension()
    {
        UiPackage.Add("CommonPackage");
        UiPackage.SetClass("ui://si6ae6trwlcfb", () => new TopMenuInfoCom());
    }
}

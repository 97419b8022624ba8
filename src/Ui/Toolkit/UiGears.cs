namespace Kelto.Ui.Toolkit;

/// <summary>Properties that follow a controller's page.</summary>
public partial class UiComponent
{
    internal void ApplyController(UiController controller) => Invalidate();
}

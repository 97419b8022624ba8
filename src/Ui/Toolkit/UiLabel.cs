namespace Kelto.Ui.Toolkit;

/// <summary>A component with a title and an icon.</summary>
public class UiLabel : UiComponent;

/*
 * Puts a logo in the lower right corner and hides the older one for as long as this function
 * lives: the constructor switches that off, UiDispose switches it on again.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Lays the program's logo over an acupuncture scene, in place of that of the older views.</summary>
public sealed class AcuLogoFunctionFunction : BaseModelFunction
{
    private const float Size = 132;
    private const float Margin = 48;
    private UiLoader? logo;

    public AcuLogoFunctionFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
        : base(view, fid, defaultEventActive) => ShowOlderLogo(false);

    public override void UiInstance(bool isHorizontal)
    {
        UiRoot root = UiRoot.Current;
        // The position is the upper left corner: a root 1920 wide gives X 1920 - 132 - 48 = 1740.
        logo = LogoFunction.CreateGload("ui://Brand/Logo", root.Width - Size - Margin, root.Height - Size - Margin, Size, Size);
        logo.IsTouchable = false;
        (UiManager.UIPageRoot ?? root).AddChild(logo);
        logo.TieTo(root, isHorizontal ? UiTie.BottomBottom : UiTie.RightRight);
    }

    public override void UiDispose()
    {
        base.UiDispose();
        // Null if UiInstance never ran; the older logo returns even then.
        logo?.Dispose();
        ShowOlderLogo(true);
    }

    private static void ShowOlderLogo(bool isShown) => UIFunction.instance?.Logo?.IsOn = isShown;
}

using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Hides the program's logo for as long as its scene is open.</summary>
public sealed class LogoFunction : BaseModelFunction
{
    public LogoFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
        : base(view, fid, defaultEventActive) => ShowLogo(false);

    public override void UiDispose()
    {
        base.UiDispose();
        ShowLogo(true);
    }

    /// <summary>A loader that stretches its picture over its whole area.</summary>
    public static UiLoader CreateGload(string resourceIcon, float x, float y, float width, float height)
    {
        var loader = new UiLoader { Fit = UiFit.Free, Url = resourceIcon };
        loader.SetPosition(x, y);
        loader.SetSize(width, height);
        return loader;
    }

    private static void ShowLogo(bool isShown) => UIFunction.instance?.Logo?.IsOn = isShown;
}

using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Dims the page below a tip.</summary>
public sealed class TipWindowFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    public override void UiInstance(bool isHorizontal) =>
        UiManager.CreateUComponentAgent(this, nameof(TipWindowPanel), null, true, UIDisplayArea.Center);
}

public sealed class TipWindowPanel : BasePanel;

/// <summary>Hides the program's logo for as long as its scene is open.</summary>
public sealed class LogoFunction : BaseModelFunction
{
    public LogoFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
        : base(view, fid, defaultEventActive) => ShowLogo(false);

    public override void Init()
    {
    }

    public override void UiInstance(bool isHorizontal)
    {
    }

    public override void UiDispose()
    {
        base.UiDispose();
        ShowLogo(true);
    }

    private static void ShowLogo(bool isShown) => UIFunction.instance?.Logo?.IsOn = isShown;
}

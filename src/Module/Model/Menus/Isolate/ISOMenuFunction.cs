using System.Numerics;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The button of isolated parts: spreads them apart and brings them back.</summary>
public class ISOMenuFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(mv, fid, defaultEventActive)
{
    /// <summary>The veil behind the title leaves the way back free.</summary>
    private const int BelowTools = 29;
    private const int Whole = 0;
    private const int Spread = 1;
    private const int Single = 2;

    private UIGcomponentAgent? CurrentGcomponent;
    private UiController? menuModeChangeControl;

    /// <summary>When off, there is nothing to spread apart with.</summary>
    public bool EnableBoom { get; set; } = true;

    /// <summary>What was isolated.</summary>
    public string Title { get; init; } = "";

    protected string PackageName { get; set; } = "";

    private SubAnatomyModelView? IsoModelview => ModelView as SubAnatomyModelView;

    public override void Init() => PackageName = "firstPage";

    public override void UiInstance(bool isHorizontal)
    {
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, isHorizontal ? "ISO_H" : "ISO", true,
            isHorizontal ? UIDisplayArea.Left : UIDisplayArea.Bottom, BelowTools, AnchorPoint.Null);
        menuModeChangeControl = CurrentGcomponent.TargetPanel.GetController("c2");
        CurrentGcomponent.TargetPanel.Write("name", Title);
        CurrentGcomponent.AddEvent("boom", PanelEventType.Onclick, Boom);
        CurrentGcomponent.AddEvent("boomClear", PanelEventType.Onclick, BoomClear);
        setMenuModeChangeCtrlType(IsoModelview is { isSingleModel: true } ? Single : Whole);
        float scale = !EnableBoom ? 0 : isHorizontal ? 1 : PublicTools.GetFguiResScale(); // as the tools above it
        foreach (string part in (string[])["boomGround", "boom", "boomClear"])
        {
            if (CurrentGcomponent.TargetPanel.GetChild(part) is { } button && scale != 1)
            {
                button.Scale = new Vector2(scale);
                button.SetPosition(button.X * scale, button.Y * scale);
            }
        }
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void UiDispose()
    {
    }

    public void Boom()
    {
        if (IsoModelview?.BoomAll(false) ?? true)
        {
            setMenuModeChangeCtrlType(Spread);
        }
    }

    public void BoomClear()
    {
        if (IsoModelview?.BoomAll(true) ?? true)
        {
            setMenuModeChangeCtrlType(Whole);
        }
    }

    public void BackBtnAction() => SceneManagement.instance.RemoveScene();

    public void setMenuModeChangeCtrlType(int page)
    {
        if (menuModeChangeControl is not null)
        {
            menuModeChangeControl.SelectedIndex = page;
        }
    }
}

/// <summary>The same in large print.</summary>
public class ISOMenuFunctionGH(BaseModelView mv, FunctionID fid, bool defaultEventActive)
    : ISOMenuFunction(mv, fid, defaultEventActive)
{
    public override void Init() => PackageName = "GH_firstPage";
}

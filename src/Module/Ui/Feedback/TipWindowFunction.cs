/*
 * UiInstance asks UiManager for a TipWindowPanel by name, while CreateViewPanel builds a toolkit
 * page itself, ties it to the root's size and has CreatePanel add a half-transparent black veil.
 * UiDispose disposes of that page.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Dims the page below a tip.</summary>
public sealed class TipWindowFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    private const int Order = 50;
    private const float VeilSize = 5000;

    private UiComponent? page;

    public override void UiInstance(bool isHorizontal) =>
        UiManager.CreateUComponentAgent(this, nameof(TipWindowPanel), null, true, UIDisplayArea.Center);

    /// <summary>The same as a packaged page, made once.</summary>
    public void CreateViewPanel()
    {
        // A living page is kept, so a second call adds no second veil; one that was disposed of is
        // built anew.
        if (page is { IsDisposed: false })
        {
            return;
        }

        UiPackage.Add("PageManager");
        page = (UiComponent)UiPackage.Create("PageManager", "Page")!;
        UiRoot root = UiRoot.Current;
        page.TieTo(root, UiTie.Size);
        page.SetSize(root.Width, root.Height);
        page.SortingOrder = Order;
        page.Name = "UITipManager";
        root.AddChild(page);
        CreatePanel();
    }

    /// <summary>
    /// Needs the page that CreateViewPanel sets; each further call would lay another veil on it and
    /// darken it more.
    /// </summary>
    public void CreatePanel()
    {
        var veil = new UiGraph();
        veil.DrawRect(VeilSize, VeilSize, 0, Colour.Black, Colour.Black with { A = 0.5f });
        // From -300 the 5000 units reach to 4700 on both axes.
        veil.SetPosition(-300, -300);
        page!.AddChild(veil);
    }

    public override void UiDispose()
    {
        base.UiDispose();
        page?.Dispose();
    }
}

public sealed class TipWindowPanel : BasePanel;

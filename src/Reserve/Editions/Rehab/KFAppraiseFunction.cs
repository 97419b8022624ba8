/*
 * Lays a web page under a top bar and adds a report panel that gets both the address and the page.
 * It works in the upright layout only; in the other it logs a line and creates nothing.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Shows the report of a posture assessment: a panel with the way back over the document.</summary>
public sealed class KFAppraiseFunction(string url, BaseKeltoScene scene, FunctionID id, bool defaultEventActive)
    : BaseSceneFunction(scene, id, defaultEventActive)
{
    private const float BarHeight = 142;
    private const int PageOrder = 20;

    public override void UiInstance(bool isHorizontal)
    {
        if (isHorizontal)
        {
            Log.Info("横版界面暂不支持");
            return;
        }

        var document = (WebContent)UiManager.CreateGcomponentAgent(
            this, "WebView", nameof(WebContent), true, UIDisplayArea.Null, PageOrder, AnchorPoint.Null).TargetPanel;
        // With a status bar of 40 the top is 182; the page moves down by that much and loses as
        // much height, so it doesn't run past the bottom.
        float top = BarHeight + UIManager.StatusBarHeight;
        document.SetPosition(0, top);
        document.SetSize(document.Width, document.Height - top);
        UiManager.CreateUComponentAgent<KFAppraisePDFPanel>(this, (url, document), true, UIDisplayArea.Right, -1);
    }
}

/*
 * Lays a panel at depth 99 whose button, found even among switched-off children, takes the tap;
 * ShowClickTip answers with a toast of 1.5 seconds, only in the four scene types it lists.
 */
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Holds touches off the model while a demonstration plays, and says so.</summary>
public sealed class MaskPanel : BasePanel
{
    private const int FrontOrder = 99;

    public override void BaseAwake()
    {
        base.BaseAwake();
        Object.GetBelow<CanvasButton>(alsoOff: true)!.OnClick.Add(ShowClickTip);
    }

    public override void Init(object? obj, bool isResume)
    {
        base.Init(obj, isResume);
        RefreshUI();
        // Set last, so that nothing base.Init or RefreshUI does to the depth outlasts it.
        depth = FrontOrder;
    }

    public void ShowClickTip()
    {
        if (PublicData.instance.kevrNoun?.sceneType is "ACU" or "AcuSystem" or "ACU_PLUS" or "ACUCutAnatomy")
        {
            HttpTool.ToastMsg("正在进行动画演示，结束后可操作", 1.5f);
        }
    }
}

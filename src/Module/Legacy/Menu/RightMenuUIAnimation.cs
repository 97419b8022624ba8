using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>One system of the older right menu: its tile fills with the layers shown, and opens one step less or more.</summary>
public sealed class RightMenuUIAnimation : Component
{
    public RightMenuData RightMenuData { get; set; } = new();

    /// <summary>The steps are open.</summary>
    public bool isShowAddBtn { get; private set; }

    public CanvasButton MainButton => Object.Find("Button")!.Get<CanvasButton>()!;

    public CanvasButton addBtn => uiAnimationCtrl.Find("Add")!.Get<CanvasButton>()!;

    public CanvasButton reduceBtn => uiAnimationCtrl.Find("Reduce")!.Get<CanvasButton>()!;

    private SceneObject uiAnimationCtrl => Object.Find("Steps")!;

    /// <summary>Opens or closes the steps.</summary>
    public void ClickControllBtn() => Open(!isShowAddBtn);

    public void ConsoleBtn() => Open(false);

    /// <summary>Takes the group of layers from the content's row, such as "2,4,6".</summary>
    public void initLayerLevel(string group)
    {
        RightMenuData.nowLayerDataList.Clear();
        RightMenuData.nowLayerDataList.AddRange(
            group.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(layer => layer.ToInt32()));
        RightMenuData.layerNO = RightMenuData.nowLayerDataList.Count;
    }

    /// <summary>Shows all layers up to one; an unknown number changes nothing.</summary>
    public void initLayerNum(int layerNumber)
    {
        int at = RightMenuData.nowLayerDataList.LastIndexOf(layerNumber);
        RightMenuData.nowLayerNo = layerNumber == 0 ? 0 : at >= 0 ? at + 1 : RightMenuData.nowLayerNo;
        ChangeBtnState();
    }

    /// <summary>The tile's ground shows the share of layers.</summary>
    public void ChangeBtnState() => ShowShare(
        RightMenuData.layerNO == 0 ? 0 : (float)RightMenuData.nowLayerNo / RightMenuData.layerNO);

    public void ChangeChildrenBtnState()
    {
        ChangeBtnState();
        addBtn.IsInteractive = RightMenuData.nowLayerNo < RightMenuData.layerNO;
        reduceBtn.IsInteractive = RightMenuData.nowLayerNo > 0;
    }

    /// <summary>The system as it is with nothing shown.</summary>
    public void InitBtnChildren()
    {
        ChangeBtnState();
        addBtn.IsInteractive = RightMenuData.layerNO > 0;
        reduceBtn.IsInteractive = false;
    }

    internal void ShowShare(float share)
    {
        if (Tile.GetChild("BG2") is UiImage ground)
        {
            ground.FillAmount = Math.Clamp(share, 0, 1);
        }
    }

    private UiComponent Tile => MainButton.Object.Get<CanvasPart>()!.Component;

    private void Open(bool isOpen)
    {
        isShowAddBtn = isOpen;
        uiAnimationCtrl.IsOn = isOpen;
        Tile.GetChild("frame")?.IsVisible = isOpen;
    }
}

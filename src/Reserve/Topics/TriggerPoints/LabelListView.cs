using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A titled list of names that folds away. In the program <see cref="CFDRightListFunction"/> lists trigger points.</summary>
public sealed class LabelListView : UiComponent
{
    private const int Unfolded = 1;

    private IReadOnlyList<string> LabelItemTitle = [];
    private UiController PopupControl = null!;
    private UiList labelList = null!;

    /// <summary>Gets true when the list has folded away.</summary>
    public Action<bool>? ListUpDownAciton { get; set; }

    /// <summary>Gets the number of the tapped name.</summary>
    public UiEvent OnClickTriggerItem => Event("onClickTriggerItem");

    /// <param name="TitlePreContent">Stands above the list.</param>
    /// <param name="titleList">The names.</param>
    /// <param name="chooseTriggerIndex">Is selected and comes into view; a negative one selects nothing.</param>
    /// <param name="isExpandList">Whether the list is unfolded.</param>
    public void ShowCfdList(string TitlePreContent, IReadOnlyList<string> titleList, int chooseTriggerIndex, bool isExpandList)
    {
        LabelItemTitle = titleList;
        this.Write("title", TitlePreContent);
        labelList.ItemCount = titleList.Count;
        SetListUpDown(isExpandList);
        labelList.SelectedIndex = chooseTriggerIndex;
        if (chooseTriggerIndex >= 0 && titleList.Count > 0)
        {
            labelList.ScrollToView(chooseTriggerIndex);
        }
    }

    public void SetListUpDown(bool isUp) => PopupControl.SelectedIndex = isUp ? Unfolded : 0;

    public void Close() => DispatchEvent("CloseView");

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        PopupControl = GetController("PopupControl")!;
        PopupControl.OnChanged.Add(() => ListUpDownAciton?.Invoke(PopupControl.SelectedIndex != Unfolded));
        labelList = (UiList)GetChild("List")!;
        labelList.ItemRenderer = RenderLabelItem;
        labelList.SetVirtual();
        ComLibUtil.RefreshColor(this);
    }

    private void RenderLabelItem(int index, UiObject item)
    {
        item.Text = item.Name = LabelItemTitle[index];
        ((UiComponent)item).Write("SelectedTitle", LabelItemTitle[index]);
        item.OnClick.Set(() => OnClickTriggerItem.Fire(index));
        ComLibUtil.RefreshColor(item);
    }
}

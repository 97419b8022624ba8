/*
 * Shows trigger points as a list of tickable pictures and opens the ticked ones together.
 * UiInstance must create the component before anything touches Page, and UiInstanceAfter then
 * connects its controls. An area or scheme message leads through Show to RefreshData, which fills
 * the list; RenderMenuList writes each picture's index into its button, and later clicks use that
 * index to find the picture again. MenuData holds the pictures shown and selectMenuListData the
 * ticked ones, and comparing their counts tells whether all are ticked. Confirming hands the
 * ticked points to CFDDefined.ToSecondCfd.
 */
using System.Collections;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The trigger points of a touched area of the skin, or of a scheme, as pictures; the ticked ones open together.</summary>
public class CfdSkinElementListFunction(BaseKeltoScene scene, FunctionID fid, bool active) : BaseSceneFunction(scene, fid, active)
{
    private const string PackageName = "CFDSearchPage";
    private const float ToastSeconds = 1;

    private readonly SelectionPanelList MenuData = new() { titleName = "选择疼痛区图示" };
    private readonly List<ImageCheckBtnData> selectMenuListData = [];
    private bool isHorizontal;
    private bool isFirstRefresh = true;

    private UIGcomponentAgent? CurrentGcomponent { get; set; }

    private UiComponent Page => CurrentGcomponent!.TargetPanel;

    private UiList MenuList => (UiList)Page.GetChild("list")!;

    private UiButton selectAllBtn => (UiButton)Page.GetChild("selectAll")!;

    public override void UiInstance(bool isHorizontal)
    {
        this.isHorizontal = isHorizontal;

        // It shares its area with the lists that lead to it, and covers them until it closes.
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, isHorizontal ? "MuscleStructureSelector_H" : "MuscleStructureSelector_V", false,
            UIDisplayArea.Center, 40, AnchorPoint.Null);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Page.On("close", OnClose);
        Page.On("n6", OnConfirmBtnClick);
        selectAllBtn.OnChanged.Set(OnSelectAllClick);
        MenuList.ItemRenderer = RenderMenuList;
        MenuList.OnClickItem.Set(OnClickItem);
        CurrentGcomponent!.SetBottomExtend("bottomBg");
        if (isHorizontal && Scene.modelViewList.Count == 0)
        {
            UiObject ground = Page.GetChild("bottomBg")!;
            // With X at 30 on a page 1000 wide, the ground becomes 940 wide and leaves 30 free on
            // either side.
            ground.SetSize(Page.Width - (2 * ground.X), ground.Height); // no body that it could hide
        }
    }

    /// <summary>The same pictures are there, and ticked.</summary>
    public override Action? PrepareNewForm()
    {
        // A copy is needed, because RefreshData empties selectMenuListData before the ticks are
        // put back.
        ImageCheckBtnData[] ticked = [.. selectMenuListData];
        return () =>
        {
            isFirstRefresh = true;
            // Null keeps the pictures. Rendering gives the buttons their index and leaves them
            // unticked, so the ticks can only be restored afterwards.
            RefreshData(null);
            foreach (UiButton button in MenuList.Children.OfType<UiButton>())
            {
                ImageCheckBtnData picture = MenuData.ImageCheckBtnDatas![(int)button.DataB!];
                button.IsSelected = ticked.Contains(picture);
                RefreshSelectData(picture, button.IsSelected);
            }
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            // An empty area only takes the mark off the skin, so it must not open the list.
            case SceneMessageCMD.cfdSkinSelect when para is string { Length: > 0 } area:
                Show(CFDDefined.GetInstance().GetRelationBypifuNo(area), "当前区域暂无触发点！");
                break;
            case SceneMessageCMD.ShowSchemeTriggerList:
                Show(CFDDefined.GetInstance().ChangeTriggerRelation(para as trigger_relation), "当前方案暂无触发点！");
                break;
        }
    }

    /// <summary>Puts new pictures into the list; without any the old ones stay, with no tick.</summary>
    public void RefreshData(List<ImageCheckBtnData>? items)
    {
        selectMenuListData.Clear();
        MenuData.ImageCheckBtnDatas = items ?? MenuData.ImageCheckBtnDatas;
        if (MenuData.ImageCheckBtnDatas is not { } shown)
        {
            return;
        }

        MenuList.ItemCount = shown.Count;
        MenuList.ScrollPane?.ScrollTop();
        // Only the upright form spreads its columns, and once: the flag is raised again only for a
        // new form, whose list has to be measured afresh.
        if (isFirstRefresh && !isHorizontal)
        {
            isFirstRefresh = false;
            Tick.StartRoutineInvoke(ResizeWidth());
        }

        Page.Write("title", MenuData.titleName);
        selectAllBtn.IsSelected = MenuData.IsSelectAll;
    }

    /// <summary>How many columns fit, and the gap that then spreads them evenly.</summary>
    internal static (int Columns, int Gap) Fit(float width, float item, float gap, float margin)
    {
        // Each round asks whether one more column fits with its gaps and both margins. For width
        // 700, item 200, gap 10 and margin 20, three columns need 600 + 20 + 40 = 660 and fit,
        // four need 870 and do not. The 100 left over is then shared among four spaces, two
        // between the columns and two at the edges, which gives 25 each.
        int columns = 0;
        // Unless item + gap is above zero, the needed width would never grow and the loop would
        // not end.
        while (width > 0 && item + gap > 0 && ((columns + 1) * item) + (columns * gap) + (2 * margin) <= width)
        {
            columns++;
        }

        // The cast comes before the division, so both work on whole pixels and a remainder is
        // dropped. When no column fits, the whole width comes back as the gap.
        return (columns, (int)(width - (columns * item)) / (columns + 1));
    }

    private void Show(trigger_relation? relation, string refusal)
    {
        if (relation is null)
        {
            HttpTool.ToastMsg(refusal, ToastSeconds);
            return;
        }

        if (relation.triggerSubmodelList.Count == 0)
        {
            HttpTool.ToastMsg(refusal + "！", ToastSeconds);
            return;
        }

        RefreshData(CFDDefined.GetInstance().GetSelectCfdIconList(relation.triggerSubmodelList));
        UiDisplay(true);
    }

    private void RenderMenuList(int index, UiObject item)
    {
        var button = (UiButton)item;
        ImageCheckBtnData data = MenuData.ImageCheckBtnDatas![index];
        (button.Text, button.Icon, button.DataB, button.IsSelected) = (data.Name, data.IconUrl, index, false);
        CurrentGcomponent!.ChangeColor(button);
    }

    private void OnClickItem(UiEventContext context)
    {
        if (context.Data is UiButton { DataB: int index } button)
        {
            kelto_log.kelto_write_log((button.IsSelected ? "click item " : "取消选中 ") + button.Text);
            RefreshSelectData(MenuData.ImageCheckBtnDatas![index], button.IsSelected);
        }
    }

    private void RefreshSelectData(ImageCheckBtnData item, bool isTicked)
    {
        // Removing first keeps a picture from being listed twice, which would spoil the count
        // below.
        selectMenuListData.Remove(item);
        if (isTicked)
        {
            selectMenuListData.Add(item);
        }

        selectAllBtn.IsSelected = selectMenuListData.Count == MenuData.ImageCheckBtnDatas!.Count;
    }

    private void OnSelectAllClick()
    {
        selectMenuListData.Clear();
        if (selectAllBtn.IsSelected)
        {
            selectMenuListData.AddRange(MenuData.ImageCheckBtnDatas ?? []);
        }

        foreach (UiButton button in MenuList.Children.OfType<UiButton>())
        {
            button.IsSelected = selectAllBtn.IsSelected;
        }
    }

    private void OnConfirmBtnClick()
    {
        if (selectMenuListData.Count == 0)
        {
            HttpTool.ToastMsg("请选择疼痛区图示！", ToastSeconds);
            return;
        }

        // The points go over in the order of ticking, and data of another type is dropped.
        CFDDefined.GetInstance().ToSecondCfd(
            ShowCfdType.Multi, [.. selectMenuListData.Select(item => item.data).OfType<trigger_submodel>()], ExitMode.remove);
    }

    private void OnClose()
    {
        UiDisplay(false);
        // CFDModelViewV2.OnClick answers the empty name by clearing the mark on the touched area.
        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.cfdSkinSelect, "");
    }

    /// <summary>The columns are spread once the list has its width.</summary>
    private IEnumerator ResizeWidth()
    {
        // The widths are read only after the frame's layout. The page may be gone by then, and
        // without a first child there is no item width to measure.
        yield return Engine.Wait.EndOfFrame;
        if (Page.IsDisposed || MenuList.ChildCount == 0)
        {
            yield break;
        }

        UiList list = MenuList;
        (list.ColumnCount, int gap) = Fit(list.Width, list.GetChildAt(0).Width, list.ColumnGap, list.MarginLeft);
        list.ColumnGap = list.MarginLeft = list.MarginRight = gap;
        list.EnsureBoundsCorrect();
    }
}

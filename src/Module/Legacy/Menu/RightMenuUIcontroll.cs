/*
 * Steps the systems of the menu up and down and keeps their buttons, their parts and the image for
 * an empty view in line. Presses and SetModelLayer go through Raise and Lower, which change
 * nowLayerNo first and then let RightMenuControll load, show or hide that layer's parts.
 * nowLayerNo is a position in the content's own list of layers, not a layer's number, and 0 means
 * none. The skeleton is stepped by GugeViewChange instead. RightMenuControll fills the list of
 * items and must run before them.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Runs the older right menu: a press shows or hides one layer of a system.</summary>
public sealed partial class RightMenuUIcontroll : Component
{
    private const int Skeleton = 1;

    public static RightMenuUIcontroll? instance => ScenePlaced.FindQuietly<RightMenuUIcontroll>();

    /// <summary>The systems in the order of the content's menus.</summary>
    public List<RightMenuUIAnimation> rightButtonParentList { get; } = [];

    /// <summary>How many systems show nothing.</summary>
    public int layerIndex => rightButtonParentList.Count(item => item.RightMenuData.nowLayerNo == 0);

    /// <summary>No system shows anything, and no part is kept by its selection.</summary>
    public bool IsEverythingOff => rightButtonParentList.Count > 0 && layerIndex == rightButtonParentList.Count
        && ModelControll.instance is { orphanList.Count: 0 };

    private static RightMenuControll? Builder => RightMenuControll.instance;

    /// <summary>The layers with which a system begins; one that the content doesn't have is off.</summary>
    public void InitRMUI(RightMenuUIAnimation item, string? defaultLayer, string group)
    {
        item.MainButton.IsInteractive = defaultLayer is not null;
        // The group comes first, because initLayerNum looks the default layer up in it: with
        // "(2,4,6)" and "4" the index is 1, so nowLayerNo becomes 2.
        item.initLayerLevel(group.Replace("(", "").Replace(")", ""));
        if (item.RightMenuData.iconIndex == Skeleton)
        {
            Builder?.GugeViewChange?.ChangeState(defaultLayer == "0" ? 0 : 1, false);
            return;
        }

        item.initLayerNum((defaultLayer ?? "0").ToInt32());
        item.ChangeChildrenBtnState();
    }

    public void CloseALLRightMenuChildren() => rightButtonParentList.ForEach(item => item.ConsoleBtn());

    /// <summary>Only one system is open at a time.</summary>
    public void ClickControllBtn(RightMenuUIAnimation pressed)
    {
        rightButtonParentList.Where(item => item != pressed).ToList().ForEach(item => item.ConsoleBtn());
        pressed.ClickControllBtn();
    }

    /// <summary>
    /// No bound is checked here: ChangeChildrenBtnState keeps the button off once the last layer is
    /// reached. SetModelLayer takes the same steps without saving a record.
    /// </summary>
    public void ClickAddBtn(RightMenuUIAnimation item)
    {
        RecordManager.instance?.SaveRecord();
        Raise(item);
    }

    public void ClickReduceBtn(RightMenuUIAnimation item)
    {
        RecordManager.instance?.SaveRecord();
        Lower(item);
    }

    /// <summary>The menu follows parts that were shown by their names. It only ever raises layers.</summary>
    public void RefreshRightMenuByModelNames(string[] names)
    {
        if (rightButtonParentList.Count == 0 || SceneManagement.instance.LayerMenuState is not ("" or "0"))
        {
            return;
        }

        var highest = names
            .Select(name => SubmodelDefined.GetInstance().GetDefByName(ModelControll.instance?.GetModelNameNoPrefix(name)))
            .OfType<SubmodelDefinition>().Where(row => row.rm_id != Skeleton)
            .GroupBy(row => row.rm_id, row => row.layer);
        foreach (IGrouping<int, int> system in highest)
        {
            // Only the highest layer named counts. With layers 2, 4 and 6 and parts from 2 and 4,
            // the index of 4 is 1, so the position is 2; a layer that isn't in the list gives 0
            // and changes nothing. ModelAdd isn't called, as the parts are already shown.
            if (Find(system.Key) is { MainButton.IsInteractive: true } item
                && item.RightMenuData.nowLayerDataList.IndexOf(system.Max()) + 1 is var position
                && position > item.RightMenuData.nowLayerNo)
            {
                item.RightMenuData.nowLayerNo = position;
                item.ChangeChildrenBtnState();
            }
        }
    }

    /// <summary>
    /// Take and RefreshRightMenuByModelNames also pass over a system whose main button is off;
    /// SetModelLayer doesn't look at it.
    /// </summary>
    public void DisabelALLButton() => rightButtonParentList.ForEach(item => item.MainButton.IsInteractive = false);

    public void EnableAllButton() => rightButtonParentList.ForEach(item => item.MainButton.IsInteractive = true);

    /// <summary>A finger beside the menu closes it.</summary>
    public void CancelRightMenuAnim(Vector3 screenPoint)
    {
        // Only the first hit counts; with nothing hit, or without a main camera, an open menu
        // closes too.
        if (rightButtonParentList.Exists(item => item.isShowAddBtn)
            && (Camera.Main is not { } camera || ModelMoves.Hits(camera, screenPoint) is not [{ Object.Tag: "RightMenu" }, ..]))
        {
            CloseALLRightMenuChildren();
        }
    }

    /// <summary>
    /// The first two items are left out, as in GetInitRMState, where the skeleton's view stands for
    /// both.
    /// </summary>
    public void InitControllBtn() => rightButtonParentList.Skip(2).ToList().ForEach(item => item.InitBtnChildren());

    /// <summary>The id of a system's name.</summary>
    public int GetPartSort(string menuName) =>
        KeltoRightMenuDefined.GetInstance().MenuInfolist.Find(menu => menu.RmName == menuName)?.RmId
            ?? throw new ArgumentException($"There is no menu '{menuName}'.", nameof(menuName));

    public void SetModelLayer(string menuName, int layer) => SetModelLayer(GetPartSort(menuName), layer);

    /// <summary>Shows this many layers of a system; more than it has are all.</summary>
    public void SetModelLayer(int menuId, int layer)
    {
        if (menuId != Skeleton)
        {
            SetModelLayerNoGuge(menuId, layer);
        }
        else if (Builder?.GugeViewChange is { } skeleton)
        {
            skeleton.StepTo(Math.Clamp(layer, 0, GugeViewChange.LastView));
        }
    }

    /// <summary>
    /// Goes one layer at a time, because each step loads or hides the parts of a single layer. From
    /// 1, a wish for 5 in a system of 3 layers raises twice; an unknown id is ignored.
    /// </summary>
    public void SetModelLayerNoGuge(int menuId, int layer)
    {
        if (Find(menuId) is not { } item)
        {
            return;
        }

        int wanted = Math.Clamp(layer, 0, item.RightMenuData.layerNO);
        while (item.RightMenuData.nowLayerNo > wanted)
        {
            Lower(item);
        }

        while (item.RightMenuData.nowLayerNo < wanted)
        {
            Raise(item);
        }
    }

    internal static void ShowNoModel(bool isShown) => UIFunction.instance?.ImageNoModel.Alive()?.IsOn = isShown;

    private RightMenuUIAnimation? Find(int menuId) => rightButtonParentList.Find(item => item.RightMenuData.iconIndex == menuId);

    private static void Raise(RightMenuUIAnimation item)
    {
        ShowNoModel(false);
        // Raised before ModelAdd, which takes nowLayerNo as the position to show.
        item.RightMenuData.nowLayerNo++;
        item.ChangeChildrenBtnState();
        Builder?.ModelAdd(item.RightMenuData);
    }

    private void Lower(RightMenuUIAnimation item)
    {
        // Lowered first, because ModelReduce hides the position above nowLayerNo. IsEverythingOff
        // is asked last, as it counts this system's new value and looks at orphanList.
        item.RightMenuData.nowLayerNo--;
        Builder?.ModelReduce(item.RightMenuData);
        item.ChangeChildrenBtnState();
        ShowNoModel(IsEverythingOff);
    }
}

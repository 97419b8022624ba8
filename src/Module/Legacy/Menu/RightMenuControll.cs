/*
 * Builds the items of the menu from a content's row and loads, shows or hides the parts of one
 * layer at a time. InitNewRightMenu clears the old items, copies new ones from the hidden
 * templates into the list that RightMenuUIcontroll owns, and InitRightMenu then sets their first
 * layers through InitRMUI. ModelAdd and ModelReduce expect nowLayerNo to be changed already. They
 * share RightMenuData.Awaited, so that a load ending late doesn't show a layer that was left
 * meanwhile.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Builds the systems of the older right menu from a content's row.</summary>
public sealed class RightMenuControll : Component
{
    private const int Skeleton = 1;
    private const int UsualMenus = 12;

    public static RightMenuControll? instance => ScenePlaced.FindQuietly<RightMenuControll>();

    /// <summary>The switch of the skeleton's views, once its item is there.</summary>
    public GugeViewChange? GugeViewChange { get; private set; }

    /// <summary>The usual menus that the content doesn't have.</summary>
    public List<int> diffBodyRightMenuLayer { get; } = [];

    /// <summary>Hidden items from which the others are copied: an ordinary one and the skeleton's.</summary>
    public SceneObject? rightMenuItem { get; set; }

    public SceneObject? rightMenuGuGeItem { get; set; }

    private List<RightMenuUIAnimation> Items => RightMenuUIcontroll.instance?.rightButtonParentList ?? [];

    /// <summary>
    /// The old menu goes even if a template or the list of ids is missing. PublicData's noun must
    /// already be the content meant, because InitRightMenu reads the first layers from there and
    /// not by nounNo.
    /// </summary>
    public void InitNewRightMenu(string nounNo)
    {
        ClearRightMenu();
        if (rightMenuItem.Alive() is null || rightMenuGuGeItem.Alive() is null
            || RightMenuRmListDefined.GetInstance().GetRmList(nounNo) is not { rmList.Length: > 0 } menus)
        {
            return;
        }

        int[] ids = [.. menus.rmList.Split(',').Select(id => id.ToInt32())];
        string[] groups = menus.rmLayerList.Split(':');
        for (int i = 0; i < ids.Length; i++)
        {
            // An id below 1 gets no item but still uses up its index, so ids and groups stay
            // paired: "0,3" with "1:2,4" gives system 3 the group "2,4".
            if (ids[i] >= Skeleton)
            {
                Items.Add(MakeItem(ids[i], groups.ElementAtOrDefault(i) ?? ""));
            }
        }

        diffBodyRightMenuLayer.AddRange(Enumerable.Range(1, UsualMenus).Except(ids));
        InitRightMenu();
    }

    public void ClearRightMenu()
    {
        diffBodyRightMenuLayer.Clear();
        GugeViewChange = null;
        // A load still under way holds this data in its callback; with its position gone from
        // Awaited, it shows nothing for an item that is destroyed.
        Items.ForEach(item => item.RightMenuData.Awaited.Clear());
        Items.ForEach(item => item.Alive()?.Object.Destroy());
        Items.Clear();
    }

    /// <summary>Shows the layers with which the current content begins.</summary>
    public void InitRightMenu()
    {
        if (PublicData.instance.kevrNoun is not { } noun || string.IsNullOrWhiteSpace(noun.rm_list))
        {
            kelto_log.error_log("no found rm_list in " + PublicData.instance.kevrNoun?.nounNo);
            return;
        }

        if (noun.layer_list.Length == 0)
        {
            return;
        }

        List<int> ids = [.. noun.rm_list.Split(',').Select(id => id.ToInt32())];
        string[] layers = noun.layer_list.Split(',');
        string[] groups = noun.rm_layerlist_list.Split(':');
        foreach (RightMenuUIAnimation item in Items)
        {
            // An id that the row lacks gives -1, for which ElementAtOrDefault returns null, and
            // InitRMUI then switches the button off.
            int at = ids.IndexOf(item.RightMenuData.iconIndex);
            RightMenuUIcontroll.instance?.InitRMUI(item, layers.ElementAtOrDefault(at), groups.ElementAtOrDefault(at) ?? "");
        }

        RightMenuUIcontroll.instance?.CloseALLRightMenuChildren();
    }

    /// <summary>Shows the layer that has just been reached; its templates are loaded first.</summary>
    public void ModelAdd(RightMenuData data)
    {
        // Kept for the callback, since nowLayerNo may have moved on by then. Positions count from
        // 1: with layers 2, 4 and 6, position 2 means layer 4.
        int position = data.nowLayerNo;
        data.Awaited.Add(position);
        ModelControll.instance?.AddTemplatesAddModels(data.PartsAt(position), ModelControll.AllowedTemplates, (names, isShown) =>
        {
            if (data.Awaited.Remove(position))
            {
                ModelControll.instance?.ChangeModelShowStateByName(names, isShown);
            }
        });
    }

    /// <summary>Hides the layer that has just been left.</summary>
    public void ModelReduce(RightMenuData data)
    {
        // nowLayerNo is already one lower, so the layer left is the one above it. If it was still
        // awaited, taking it out is enough, as the callback then shows nothing.
        if (!data.Awaited.Remove(data.nowLayerNo + 1))
        {
            ModelControll.instance?.ChangeModelShowStateByName(data.PartsAt(data.nowLayerNo + 1), false);
        }

        ModelControll.instance?.CheckorphanListState();
    }

    /// <summary>
    /// Reverses the caller's list in place and returns what was its last entry, so the keys must
    /// ascend: 1, 3, 5 gives 5. An empty list throws.
    /// </summary>
    public int FindMaxLayerInList(List<int> keys)
    {
        keys.Reverse();
        return keys[0];
    }

    private RightMenuUIAnimation MakeItem(int id, string group)
    {
        bool isSkeleton = id == Skeleton;
        SceneObject template = (isSkeleton ? rightMenuGuGeItem : rightMenuItem)!;
        SceneObject made = template.Copy(template.Parent);
        made.IsOn = true;
        RightMenuUIAnimation item = made.Add<RightMenuUIAnimation>();
        item.RightMenuData = new RightMenuData { iconIndex = id, rm_layerlist_list = group };
        foreach (KeltoRightMenuDataDefinition row in KeltoRightMenuDataDefined.GetInstance().GetRightMenuListByRmid(id))
        {
            item.RightMenuData.rmData[row.LayerNo] = row.ModelStrList;
        }

        RightMenuInfoDefinition? look = KeltoRightMenuDefined.GetInstance().MenuInfolist.Find(menu => menu.RmId == id);
        item.MainButton.Object.Get<CanvasPart>()!.Icon = PackagedIcon.Of(look?.NormalImgUrl ?? "");
        item.MainButton.Text = look?.RmName ?? "";
        RightMenuUIcontroll menu = RightMenuUIcontroll.instance!;
        item.MainButton.OnClick.Set(() => menu.ClickControllBtn(item));
        if (isSkeleton)
        {
            GugeViewChange = made.Add<GugeViewChange>();
            // Both components share one RightMenuData, so the skeleton's steps find the parts
            // filled in above and the layers that InitRMUI sets.
            GugeViewChange.rightMenuData = item.RightMenuData;
            item.addBtn.OnClick.Set(() => GugeViewChange?.change(1));
            item.reduceBtn.OnClick.Set(() => GugeViewChange?.change(-1));
        }
        else
        {
            item.addBtn.OnClick.Set(() => menu.ClickAddBtn(item));
            item.reduceBtn.OnClick.Set(() => menu.ClickReduceBtn(item));
        }

        return item;
    }
}

/*
 * Fills the point list from ACUQiuMenuListController and links it with PEWACtrl in both
 * directions. A chosen entry goes through MenuChoose to the model, and a touch or a search result
 * comes back through ClickQiuEvent and marks the entry. The link exists only while the panel is
 * enabled and a controller is active.
 */
namespace Kelto.Module;

/// <summary>The list in the older view, where a controller brings its points.</summary>
public sealed partial class ACUQiuMenuListPanel
{
    private static bool IsOlder => UIManager.GetModule(UIManager.ModuleNameOf<ACUQiuMenuListPanel>()) is not null;

    /// <summary>
    /// Init calls this when the panel is opened without the three values that carry a model view.
    /// </summary>
    public override void RefreshUI()
    {
        ACUQiuMenuListController points = ACUQiuMenuListController.Instance;
        string content = PublicData.instance.kevrNoun?.nounNo ?? "";
        string title = points.group?.label_a ?? "";
        bool isLine = content.Contains("AA0100");
        // The old entries go first, since the loop below only adds.
        menuItemUIManager.Clear();
        Frame.Find("TitleBtn")!.IsOn = isLine;
        Frame.Find("TitleBtn2")!.IsOn = !isLine;
        Frame.Shown<Kelto.Ui.Toolkit.UiComponent>("TitleBtn2")!.Text = title;
        if (isLine)
        {
            menuItemUIManager.BindTitle(TitleMenu, title, TitleChoose);
            TitleMenu.SetButtonActive(true);
        }

        // Of points that share a name only the first gets an entry, and choosing it shows that
        // point's sphere.
        foreach (ACUQiuMenuListDefined.acu_submodel point in points.submodelList.DistinctBy(point => point.acu_name))
        {
            menuItemUIManager.CreateOneMenuWithData(point.acu_name, isChosen => MenuChoose(isChosen, point));
        }

        Frame.Find("Next")!.IsOn = points.submodelList.Count > menuItemUIManager.MenuShowLength;
    }

    /// <summary>A sphere or plate was touched on the model, or found.</summary>
    public void ClickQiuEvent(Engine.SceneObject picked)
    {
        // A plate is matched by the point's mingpai and any other object by its qiu; without a
        // match the list stays as it is.
        if (ACUQiuMenuListController.Instance.submodelList.Find(point => picked.Name == (picked.Tag == "acupai" ? point.mingpai : point.qiu)) is { } found)
        {
            kelto_log.kelto_write_log("click menu content: " + found.acu_name);
            menuItemUIManager.SelectMenuWithTitle(found.acu_name, false);
        }
    }

    public void TitleChoose(bool isChoose)
    {
        // The title acts only when the group is loaded and its number leads to a known meridian.
        if (ACUQiuMenuListController.Instance.group is { } group
            && KeltoAcuJlBuweiDefined.GetInstance().GetJlListByJlNo(group.noun_no) is { } meridian)
        {
            PEWACtrl.instance?.SetJlChooseOrUnChoose(meridian.JlId, group.neibuxunxun, isChoose);
        }
    }

    public void MenuChoose(bool isChoose, ACUQiuMenuListDefined.acu_submodel item)
    {
        kelto_log.kelto_write_log((isChoose ? "choose acu qiu :" : "unchoose acu qiu :") + item.acu_name);
        if (isChoose)
        {
            // This path raises neither ClickAcuModelEvent nor SearchEvent, so the choice does not
            // come back to the list. Unchoosing is only logged.
            PEWACtrl.instance?.ShowQiuModelByName(item.qiu);
        }
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        if (PEWACtrl.instance is { } controller && IsOlder)
        {
            // Assigned and not added, so enabling the panel twice does not make one touch count
            // twice; a former listener is replaced.
            controller.ClickAcuModelEvent = controller.SearchEvent = ClickQiuEvent;
        }
    }

    public override void BaseOnDisable()
    {
        base.BaseOnDisable();
        if (PEWACtrl.instance is { } controller && IsOlder)
        {
            controller.ClickAcuModelEvent = controller.SearchEvent = null;
        }
    }
}

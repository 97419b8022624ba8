/*
 * Looks up the records for what was picked and hands them to the panel through ShowModelDetail.
 * ShowPoint, ShowMeridian, ShowMark, ShowRegion and ShowPouMianMenu each run their own query, and
 * all end in Show, which filters the groups and turns them into menus. The rest steers the inner
 * course and the way out of a cross-section, for which isEnterPouMian is the shared state.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The records that the panel shows, and what their menus do.</summary>
public partial class AcuModelMessageFunction
{
    public void PlayVideo(string url) => EngineMessageManager.SendMessageToRn(
        SceneInnerMessage.videoUrl, new JsonObject { ["videoUrl"] = url, ["title"] = "" });

    /// <summary>Opens a cross-section, which stands on a panel of its own.</summary>
    public void ShowPouMianMenu(string section)
    {
        Show("PouMian", "", "", _relationDao.getPouMianMenuList(""));
        // From here on GoBack, and with it the back key, closes the section instead of the scene.
        isEnterPouMian = true;
        GetScene().SendMessageInScene(Id, FunctionID.All_Exclude_Myself, SceneMessageCMD.ShowPouMian, section, false);
    }

    /// <summary>
    /// For a choice by the user: it also records the new state, so that UnDo and ReDo can replay
    /// it. ShowInnerCourse is the form without a record.
    /// </summary>
    public void NeibuxunxingMessageEvent(bool isShown)
    {
        acuModelView?.LineManager.ShowNeiBuXunXing(isShown);
        SendMessageInModelView(
            FunctionID.All_Exclude_Myself, SceneMessageCMD.RecordOneEvent,
            new EventRecord(FunctionID.AcuBottomMenu, NeiBuXunXingString, isShown));
    }

    public void JinZhenAnimBtnEvent(bool isShown) => acuModelView?.LineManager.LetNeedleIn();

    private void ShowInnerCourse(bool isShown)
    {
        // Undo and redo come through here, and recording them would add new steps to the history
        // they walk through.
        acuModelView?.LineManager.ShowNeiBuXunXing(isShown);
        SetNeiBuxunxingUI?.Invoke(isShown);
    }

    private void LeaveInnerCourse(bool isRecorded)
    {
        // Recorded only if the course is showing now; otherwise there is no change to undo, and it
        // is just switched off.
        if (isRecorded && acuModelView?.LineManager.NeiBuXunxingDisplaying == true)
        {
            SetNeiBuxunxingUI?.Invoke(false);
            NeibuxunxingMessageEvent(false);
        }
        else
        {
            ShowInnerCourse(false);
        }
    }

    private void ShowPoint(string sphere)
    {
        // Both the point in the model and its row in the table must be found, or the panel keeps
        // what it has.
        if (acuModelView?.LineManager.GetACUPointInfo(sphere) is not { } point
            || KeltoAcuSubmodelDefined.GetSubModelByQiu(point.theQiu.Name) is not { } row)
        {
            return;
        }

        // The first needle of the model is preferred. Without one the row's own name is used, and
        // the last argument of the query tells which it was.
        string? needle = point.parentCtrl.zhen.FirstOrDefault()?.Name;
        Show("Acu", row.code, row.name, _relationDao.QueryRelationBySmName(needle ?? row.zhen, "acu", needle is null ? "True" : "False"));
    }

    private void ShowMeridian(string number) =>
        Show("selectLine", "", _relationDao.getJinLuoName(number), _relationDao.QueryRelationByJLNo(number));

    private void ShowMark(string mark)
    {
        // This kind of scene has its captions in a table of its own.
        string caption = PublicData.instance.kevrNoun?.sceneType == "ACU_DONG"
            ? _relationDao.getDongAcuGDBZChName(mark)
            : _relationDao.getGDBZChName(mark);
        Show("GDBZ", "", caption, _relationDao.QueryRelationBySmName(mark, "gdfc", ""));
    }

    private void ShowRegion(string key, string name)
    {
        Show("PouMianSubMenu", "", name, _relationDao.getPouMianMenuList(key));
        ChoosePouMianInfoMenu?.Invoke();
    }

    /// <summary>
    /// In portrait without a title row the way back comes first in the list. IsOffered drops empty
    /// groups, so MenuOf can rely on a first entry.
    /// </summary>
    private void Show(string type, string name, string code, List<EntryGroup> groups) => ShowModelDetail?.Invoke(new AcuModelDetailData
    {
        menuType = type,
        Name = name,
        Code = code,
        ModelMenuListData = [.. isHorizontal || HasTitleRow ? [] : new[] { WayBack() }, .. groups.Where(IsOffered).Select(MenuOf)],
    });

    /// <summary>This panel has no place for a list of related contents.</summary>
    private bool IsOffered(EntryGroup group) =>
        group is [var first, ..] && first.type != MenuType.viewList && !FilterMenuList.Contains(group.Key);

    /// <summary>
    /// The first entry stands for the whole group; the group's key becomes the caption.
    /// </summary>
    private static ModelMenuItemData MenuOf(EntryGroup group) => new()
    {
        Type = group[0].type,
        IconUrl = group[0].res_fy_icon_url,
        SelectIconUrl = group[0].select_icon_url,
        Name = group.Key,
        Id = group[0].res_fy_id,
        Data = new TextContent { text = group[0].Text },
    };

    private ModelMenuItemData WayBack() => new()
    {
        Name = MultiLanguageSystem.Instance.GetTxtContent(5),
        IconUrl = "/icon/back.png",
        SelectIconUrl = "/icon/back.png",
        onClick = GoBack,
    };

    /// <summary>First out of the section, then out of the scene.</summary>
    internal void GoBack()
    {
        if (!isEnterPouMian)
        {
            SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);
            return;
        }

        // Cleared first, so the next step back leaves the scene.
        isEnterPouMian = false;
        ClosePouMian?.Invoke();
        GetScene().SendMessageInScene(Id, FunctionID.All_Exclude_Myself, SceneMessageCMD.ClosePouMian, null, false);
    }
}

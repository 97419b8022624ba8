/*
 * Turns engine messages into a title and a row of menus. getEngineMsg picks a handler by name; the
 * handler sets currSence, looks up the menus in relations, and passes them to ShowMenus, which
 * rebuilds the row. The "last" fields keep earlier titles and rows for the handlers that return
 * and for clickBack. State must be set before ShowMenus, because in landscape the rebuilt row may
 * open its first menu at once.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What was picked, as the bar hears of it.</summary>
public abstract partial class BottomBar
{
    /// <summary>
    /// handleModelMsg shows a part, and handleClickBlank acts, only while Noun has this number.
    /// </summary>
    private const string NervesContent = "SJKY00001";

    /// <summary>
    /// The row that initMenu builds from; null gives a row without menus.
    /// </summary>
    private List<EntryGroup>? menuList;
    /// <summary>
    /// The row to return to: handleAcu stores the one shown before the point, handleNerve the
    /// nerve's own.
    /// </summary>
    private List<EntryGroup>? lastMenuList;
    /// <summary>
    /// Not null from the choice of a trapping place until handleBackSJ; LeavePart and
    /// handleClickBlank read it as that sign.
    /// </summary>
    private List<EntryGroup>? lastKaYaDianMenuList;
    private List<EntryGroup>? lastPouMianMenuList;
    /// <summary>
    /// While not null, RefashMenuItemList switches PanelB on again.
    /// </summary>
    private List<EntryGroup>? lastModelMenuList;
    private string lastchName = "";
    private string lastAcuName = "";
    private string lastAcuNo = "";
    private string lastKayaName = "";
    private string lastModelChName = "";
    private string lastModelEnName = "";

    public void getEngineMsg(EngineMessage message)
    {
        JsonObject data = message.data ?? [];
        switch (message.name)
        {
            case "acu":
                handleAcu(data);
                break;
            case "selectLineName":
                selectLineName(data);
                break;
            case "consoleSelectLineName":
                handleCancelSelectLine();
                break;
            case "nerve":
                handleNerve(data);
                break;
            case "kaya":
                handleSingleKaYaDian(data);
                break;
            case "backSJ":
                handleBackSJ();
                break;
            case "backKY":
                handleBackKy();
                break;
            case "jiegou":
                handerBZGD(data);
                break;
            case "boneSize":
                handleBoneSize(data);
                break;
            case "model":
                handleModelMsg(data);
                break;
            case "ClickBlank":
                handleClickBlank();
                break;
            case "blank":
                handleBlank();
                break;
            case "reset" or "EmptyJM":
                clearAllData();
                break;
            // Rebuilds the row from the same menuList, which drops the chosen marks and the old
            // XunxingMenuItem.
            case "cancleNeiBu":
                initMenu();
                break;
            case "backPEWA":
                clickBack();
                break;
        }
    }

    /// <summary>An acupoint with its row; "notpoint" tells that it has no needle.</summary>
    public void handleAcu(JsonObject data)
    {
        currSence = "acu";
        // Has to come before ShowMenus replaces menuList; handleCancelSelectLine puts this list
        // back.
        lastMenuList = menuList;
        PanelA.IsOn = true;
        JsonNode? point = Json.Read(Plain(data.TextOf("AcuMessage")));
        // Stored as well as shown: clickBack and handleCancelSelectLine restore both texts, and
        // RefashMenuItemList reads the name aloud, perhaps already during ShowMenus.
        lastAcuName = AcuNameText = point.TextOf("name");
        lastAcuNo = AcuNoText = point.TextOf("code");
        ShowMenus(relations.QueryRelationBySmName(Twinless(point.TextOf("zhen")), "acu", data.TextOf("notpoint")));
    }

    /// <summary>
    /// Leaves lastAcuName, lastAcuNo and lastMenuList untouched, so that handleCancelSelectLine can
    /// return to them.
    /// </summary>
    public void selectLineName(JsonObject data)
    {
        currSence = "selectLineName";
        string number = data.TextOf("AcuMessage");
        ShowTitle("", relations.getJinLuoName(number));
        TextContent.close();
        ShowMenus(relations.QueryRelationByJLNo(number));
    }

    /// <summary>A meridian is let go: back to the point before it.</summary>
    public void handleCancelSelectLine()
    {
        menuList = lastMenuList;
        (AcuNameText, AcuNoText) = (lastAcuName, lastAcuNo);
        if (menuList is not null)
        {
            PanelA.IsOn = true;
            initMenu();
            // In landscape initMenu may just have opened the first menu; this closes it again.
            closeSubWin();
            return;
        }

        // Reached with no earlier row. Only content whose number contains one of these parts asks
        // for a reset; for the rest the panels just go off.
        if (Noun?.nounNo is { } noun && (noun.Contains("QX10") || noun.Contains("ACUBW") || noun.Contains("ACUTDX")))
        {
            EngineMessageManager.SendMessageToRn("reset");
        }

        PanelA.IsOn = BottomMenu.IsOn = false;
    }

    public void handleNerve(JsonObject data)
    {
        // Comes before ShowMenus, since a remembered part list would let RefashMenuItemList switch
        // PanelB on again.
        hidePanelB();
        currSence = "nerve";
        handleHideSelectBtnState();
        JsonNode? nerve = Json.Read(StringUtils.HexStringToString(data.TextOf("nerve")));
        lastchName = nerve.TextOf("ch_name");
        ShowTitle("", lastchName);
        // Kept apart from menuList, so that handleBackSJ finds the nerve's row after a trapping
        // place has replaced it.
        lastMenuList = relations.QueryNevelMenu(nerve.TextOf("nevel_no"));
        ShowMenus(lastMenuList);
    }

    /// <summary>A place at which the nerve can be trapped.</summary>
    public void handleSingleKaYaDian(JsonObject data)
    {
        hidePanelB();
        handleHideSelectBtnState();
        JsonNode? place = Json.Read(StringUtils.HexStringToString(data.TextOf("kaya")));
        lastKayaName = place.TextOf("kay_ch_name");
        ShowTitle("", lastKayaName);
        lastKaYaDianMenuList = relations.QueryKayaMenu(place.TextOf("kaya_no"));
        ShowMenus(lastKaYaDianMenuList);
    }

    /// <summary>
    /// Returns to the nerve. Clearing lastKaYaDianMenuList makes LeavePart and handleClickBlank
    /// fall back to the nerve as well.
    /// </summary>
    public void handleBackSJ()
    {
        currSence = "nerve";
        lastKaYaDianMenuList = null;
        PanelA.IsOn = BottomMenu.IsOn = true;
        // The nerve's name goes into the code line, as in handleNerve. Without a remembered row,
        // title and menus stay and the present row is rebuilt.
        if (lastMenuList is not null)
        {
            (AcuNoText, AcuNameText, menuList) = (lastchName, lastAcuNo, lastMenuList);
        }

        initMenu();
    }

    /// <summary>The areas were left. Unless this bar has led out of them, it follows.</summary>
    public void handleBackKy()
    {
        // clickBack moves currSence on to "kayadian" when no content is open, so a further
        // "backKY" takes the path below and only rebuilds the row.
        if (IsHorizontal && currSence == "yinxiangbuwei")
        {
            clickBack();
            return;
        }

        BottomMenu.IsOn = true;
        initMenu();
    }

    /// <summary>A measure of bone proportion.</summary>
    public void handleBoneSize(JsonObject data) => ShowMark(data.TextOf("boneSize"));

    /// <summary>A landmark.</summary>
    public void handerBZGD(JsonObject data) => ShowMark(data.TextOf("jiegoubiaozhi"));

    /// <summary>A part of the model, in the view of trapped nerves.</summary>
    public void handleModelMsg(JsonObject data)
    {
        // Here the names arrive hex-coded; handleAcuNewModel passes them on as they are.
        if (Noun?.nounNo == NervesContent)
        {
            currSence = "model";
            ShowPart(
                data, StringUtils.HexStringToString(data.TextOf("Chinese")), StringUtils.HexStringToString(data.TextOf("Note")));
        }
        else if (currSence == "kayadian")
        {
            PanelB?.IsOn = true;
        }
    }

    /// <summary>The same with plain texts. In landscape the menus below come back first.</summary>
    public void handleAcuNewModel(JsonObject data)
    {
        if (IsHorizontal && currSence == "nerve")
        {
            // The rebuilt row may open its introduction; selectZhiPei then moves the mark to the
            // supplied muscles.
            handleBackSJ();
            selectZhiPei();
        }
        else if (IsHorizontal && currSence == "kayadian")
        {
            ShowMenus(lastKaYaDianMenuList);
            selectKYJG();
        }

        // Portrait always switches the panel on; landscape leaves it as it was.
        PanelA.IsOn |= !IsHorizontal;
        ShowPart(data, data.TextOf("Chinese"), data.TextOf("Note"));
    }

    /// <summary>The user touched empty space.</summary>
    public void handleClickBlank()
    {
        bool isPartSelected = ModelControll.instance?.selection_scene_model_name.Count > 0;
        // Among the trapping places, with none chosen and no part selected, there is nothing to
        // step back from. A missing registry counts as no selection.
        if (Noun?.nounNo != NervesContent || (currSence == "kayadian" && lastKaYaDianMenuList is null && !isPartSelected))
        {
            return;
        }

        hidePanelB();
        // In landscape ShowPart fills ZhiPeiContent and leaves title and row alone, so only the
        // text has to close.
        if (IsHorizontal)
        {
            TextContent.close();
            return;
        }

        // Example: a part tapped within a trapping place leaves currSence at "model" and the list
        // set. The place's name and row return, currSence becomes "kayadian", and selectKYJG marks
        // the trapping parts.
        bool isTrapped = lastKaYaDianMenuList is not null;
        ShowTitle(isTrapped ? lastKayaName : lastAcuNo, isTrapped ? "" : lastchName);
        ShowMenus(lastKaYaDianMenuList ?? lastMenuList);
        if (isTrapped)
        {
            currSence = "kayadian";
        }

        if (currSence == "kayadian")
        {
            selectKYJG();
        }
        else if (currSence is "nerve" or "model")
        {
            selectZhiPei();
        }
    }

    public void handleBlank()
    {
        EngineMessageManager.SendMessageToRn("reset");
        clearAllData();
    }

    /// <summary>Nothing is shown any more; the bar goes.</summary>
    public void clearAllData()
    {
        // lastMenuList, lastKaYaDianMenuList, the remembered names and currSence survive this.
        lastPouMianMenuList = menuList = null;
        BottomMenu.IsOn = PanelA.IsOn = false;
        TextContent.close();
        viewListContent?.close();
        PouMianContent.close();
        hidePanelB();
    }

    /// <summary>
    /// Both steps belong together: with the list kept, the next RefashMenuItemList would switch the
    /// panel on again.
    /// </summary>
    public void hidePanelB()
    {
        PanelB?.IsOn = false;
        lastModelMenuList = null;
    }

    /// <summary>The right point of a pair shares what is known of the left one.</summary>
    protected virtual string Twinless(string name) => name;

    protected virtual string NameOfMark(string mark) => relations.getGDBZChName(mark);

    protected string DongNameOfMark(string mark) => relations.getDongAcuGDBZChName(mark);

    /// <summary>The controllers of the older views send some values as hex-coded JSON texts.</summary>
    private static string Plain(string text) =>
        text.StartsWith("22_", StringComparison.Ordinal) || text.StartsWith("7B_", StringComparison.Ordinal)
            ? StringUtils.HexStringToString(text)
            : text;

    /// <summary>
    /// An empty name switches its label off, and Write then sets the code alone in large bold type:
    /// ShowTitle("", name) gives a single heading.
    /// </summary>
    private void ShowTitle(string name, string code)
    {
        (AcuNameText, AcuNoText) = (name, code);
        PanelA.IsOn = true;
    }

    /// <summary>
    /// Stores the list first, because initMenu reads the field. It also switches BottomMenu on, so
    /// callers that want it off must do so afterwards.
    /// </summary>
    private void ShowMenus(List<EntryGroup>? menus)
    {
        menuList = menus;
        initMenu();
    }

    private void ShowMark(string sent)
    {
        // The decoded text may still carry quotation marks; they go before Twinless and the
        // lookups use it as a key.
        string mark = Twinless(Plain(sent).Replace("\"", ""));
        ShowTitle(NameOfMark(mark), "");
        ShowMenus(relations.QueryRelationBySmName(mark, "gdfc", ""));
    }

    /// <summary>
    /// Outside a "KAYA" main scene this only lets the marked tool go.
    /// </summary>
    private void ShowPart(JsonObject data, string chinese, string note)
    {
        if (SceneManagement.instance.CurrentMainScene?.SceneType == "KAYA")
        {
            PanelB?.IsOn = true;
            string english = data.TextOf("English");
            if (IsHorizontal)
            {
                ZhiPeiContent.initData(note, chinese, english, () => RefashMenuItemList(null));
            }
            else
            {
                ShowTitle(chinese, english);
                (lastModelChName, lastModelEnName) = (chinese, english);
                // Remembered for LeavePart, which shows this title and row again when no part is
                // selected.
                lastModelMenuList = relations.QueryInfoMenu(data.TextOf("ModelName"), note);
                ShowMenus(lastModelMenuList);
            }
        }

        // Clears only the mark. HideSeleteBtnState and AlphaSeleteBtnState stay, so
        // handleHideSelectBtnState can still undo the effect.
        selectUI(-1);
    }
}

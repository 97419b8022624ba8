/*
 * Leads the user back one step at a time. clickBack ends drawing, else closes an open text, video
 * or list, else lets LeaveState act on currSence, which the message handlers and the menus also
 * set. Cross-sections and areas save the present row in lastPouMianMenuList through
 * initBackBottom, and the step out shows that row again.
 */
namespace Kelto.Module;

/// <summary>Steps back: first out of an open text, then out of a cross-section or detail, at last out of the page.</summary>
public abstract partial class BottomBar
{
    private bool IsContentOpen => TextContent.active || VideoContent.active || viewListContent is { active: true };

    public void clickBack()
    {
        if (ButtonBrushState)
        {
            UIFunction.instance?.EnterOrExitprintingModel(false);
            ButtonBrushState = false;
            return;
        }

        RefashMenuItemList(null);
        (bool wasOpen, bool wasText) = (IsContentOpen, TextContent.active);
        closeSubWin(); // before the menus below, which may open their own text
        // wasOpen was read before closeSubWin, so a step that closed a text, video or list leaves
        // currSence as it is.
        if (!wasOpen && !LeaveState())
        {
            return;
        }

        // With a region's text open, the first step closes just the text; the next finds none and
        // closes the section.
        if (!wasText && PouMianContent.active)
        {
            if (menuList is not null)
            {
                ShowTitle(lastAcuName, lastAcuNo);
                ShowMenus(lastPouMianMenuList);
            }

            PouMianContent.close();
        }

        // Opening a text switched PanelB off through hidePanelB, which also cleared
        // lastModelMenuList, so RefashMenuItemList can't bring the panel back for a part.
        PanelB?.IsOn |= currSence == "model";
    }

    /// <summary>Opens a cross-section by its number.</summary>
    public void handlePouMian(string number)
    {
        SceneManagement.instance.SetCurrentSubScene("PouMian", "POUMIAN");
        // Has to run before a region is clicked, since initPouMianMenu replaces menuList.
        // currSence must already be "PouMian", as showContent sets it, or LeaveState won't clear
        // the sub-scene.
        initBackBottom();
        PouMianContent.initData(number, initPouMianMenu);
        PouMianContent.BackBtnAction_H = PouMianBack;
        EngineMessageManager.SendMessageToRn("intPouMian");
    }

    /// <summary>Tells about a region of the section.</summary>
    public void initPouMianMenu(string key, string name)
    {
        ShowTitle("", name);
        ShowMenus(relations.getPouMianMenuList(key));
        if (!IsHorizontal)
        {
            // In portrait, initBack puts the back button at index 0, so 1 is the first real menu.
            selectOne(1);
        }
    }

    /// <summary>
    /// With a region clicked, the first step closes its text and the second leaves the section.
    /// selectOne toggles, so it is skipped when the rebuilt row has already opened a text.
    /// </summary>
    public void PouMianBack(bool regionClicked)
    {
        clickBack();
        if (regionClicked)
        {
            clickBack();
        }

        if (!TextContent.active)
        {
            selectOne(0);
        }
    }

    protected abstract void ShowHomeBackWindow();

    /// <summary>Asks whether to leave, or leaves, when the content is a page of its own.</summary>
    protected abstract void showConfirmIfOwnPage();

    /// <summary>The places at which the nerve can be trapped.</summary>
    protected virtual void handleKaYaDian()
    {
        EngineMessageManager.SendMessageToRn("inKaYaDian");
        ShowMenus([]);
        PanelA.IsOn = false;
        PanelB?.IsOn = false;
        // Drops the flags without calling UIFunction, unlike handleHideSelectBtnState, which also
        // toggles the effect back.
        HideSeleteBtnState = AlphaSeleteBtnState = false;
        BottomMenu.IsOn = !IsHorizontal;
        TrappedNerves?.ShowKAYAModel();
    }

    /// <summary>Only the way back stays.</summary>
    private void initBackBottom()
    {
        // Saved first, because ShowMenus overwrites menuList.
        lastPouMianMenuList = menuList;
        ShowMenus(relations.getPouMianMenuList(""));
        PanelA.IsOn = false;
        BottomMenu.IsOn = !IsHorizontal;
    }

    private void closeSubWin()
    {
        TextContent.close();
        viewListContent?.close();
    }

    /// <summary>False when nothing more is to do.</summary>
    private bool LeaveState()
    {
        switch (currSence)
        {
            case "acu" or "firstPage" or "selectLineName":
                ShowHomeBackWindow();
                return true;
            case "nerve":
                hideBottom();
                return true;
            case "yinxiangbuwei":
                // Set before BackKY, so that a "backKY" message arriving afterwards doesn't make
                // handleBackKy step back again.
                currSence = "kayadian";
                PanelA.IsOn = true;
                ShowMenus(lastPouMianMenuList);
                TrappedNerves?.BackKY();
                return false;
            case "kayadian":
                TrappedNerves?.BackSJ();
                handleBackSJ();
                EngineMessageManager.SendMessageToRn("outKaYaDian");
                return true;
            case "PouMian":
                SceneManagement.instance.ClearCurrentSubScene();
                currSence = "acu";
                EngineMessageManager.SendMessageToRn("outPouMian");
                PoumianCloseEvent?.Invoke();
                return true;
            case "model":
                LeavePart();
                return false;
            default:
                return true;
        }
    }

    private void LeavePart()
    {
        // currSence is "model" here, so the list tells what lies beneath: it is set when a
        // trapping place is shown and cleared by handleBackSJ.
        string below = lastKaYaDianMenuList is not null ? "kayadian" : "nerve";
        if (ModelControll.instance is { selection_scene_model_name.Count: > 0 } registry)
        {
            currSence = below;
            registry.CancleSelect();
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.ClickBlank, "");
            return;
        }

        ShowTitle(lastModelChName, lastModelEnName);
        currSence = below;
        ShowMenus(lastModelMenuList);
        handleHideSelectBtnState();
    }

    private void hideBottom()
    {
        // A tool in force costs one step of its own: the first switches it back, the next leaves
        // the page.
        if (HideSeleteBtnState || AlphaSeleteBtnState)
        {
            handleHideSelectBtnState();
        }
        else if (Noun?.sceneType == "ACU")
        {
            showConfirmIfOwnPage();
        }
        else
        {
            EngineMessageManager.SendMessageToRn("back");
        }
    }
}

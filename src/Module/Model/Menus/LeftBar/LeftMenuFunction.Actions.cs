using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What each button of the bar does.</summary>
public partial class LeftMenuFunction
{
    private const string ClearScreen = "simple";
    private const string Tray = "tray";

    /// <summary>Pages of the bar: all tools, and none because the cutting panel has its own.</summary>
    private const int WholeScreen = 0;
    private const int CuttingScreen = 2;

    private void BindButtons()
    {
        Bind("model", OpenModelLibrary);
        Bind("Bookmark", OpenModelLibrary);
        Bind("search", OpenSearch);
        Bind("simple", () => Count(BuryKey.num_engine_jijian));
        Bind("teach", OpenTeaching);
        Bind("brush", () => TellTeaching(true));
        Bind("drawing", OpenDrawing);
        Bind("mark", OpenMarkEditor);
        Bind("Setting", () => EngineMessageManager.SendMessageToRn(SceneInnerMessage.Setting, ""));
        Bind("Help", () => EngineMessageManager.SendMessageToRn(SceneInnerMessage.showHelp, ""));
        Bind("AudioSearch", () => EngineMessageManager.SendMessageToRn(SceneInnerMessage.Setting, ""));
        Bind("illustration", () => Tick.StartRoutineInvoke(ImportImage()));
        Bind("Share", () => SendMessageInModelView(FunctionID.GIFShareFunction, SceneMessageCMD.StartShowRNGIFSettingUI, null));
        Bind("Split", ToggleSplit);
        Bind("cut", OpenCut);
        Bind("save", SaveBookmark);
        Bind("AR", ToggleAR);
        Bind("Cursor", ToggleCursor);
        Bind("reset", ResetScene);
        Bind("Rotate", () => TurnByItself(IsSelected("Rotate")));
        Bind("Previous", () => Step(SceneMessageCMD.ExecuteUndoCmd));
        Bind("Next step", () => Step(SceneMessageCMD.ExecuteRedoCmd));
        if (Bar.GetController(ClearScreen) is { } simple)
        {
            simple.OnChanged.Set(() => HideOtherPanels(simple.SelectedIndex));
        }

        if (Bar.GetController(Tray) is { } tray)
        {
            tray.OnChanged.Set(() => FollowTray(tray.SelectedIndex != 0));
        }
    }

    /// <summary>The back key ends what a tool has begun; the work stays.</summary>
    private void TakeBackKey()
    {
        TakeBackKey("Cursor", ToggleCursor);
        TakeBackKey("Split", ToggleSplit);
        TakeBackKey("AR", ToggleAR);
    }

    private void TakeBackKey(string tool, Action toggle) => GetScene().TakeBackKeyWhile(tool, () => IsSelected(tool), () =>
    {
        Bar.Mark(tool, false);
        toggle();
    });

    /// <summary>The tray of rare tools closes with the next touch elsewhere. Pictures over the model make way for it.</summary>
    private void FollowTray(bool isOpen)
    {
        SendMessageInModelView(
            FunctionID.ImportImage, isOpen ? SceneMessageCMD.SetCameraOcclusion : SceneMessageCMD.RestoreCameraOcclusion, null);
        if (isOpen)
        {
            EventController.Instance.SetAnyTouchEvent(Bar, CloseTray);
        }
    }

    private void CloseTray() => Bar.SetControllerIndex(Tray, 0);

    private void Bind(string child, Action action)
    {
        if (Bar.GetChild(child) is { } found)
        {
            CurrentGcomponent!.AddEvent(found, PanelEventType.Onclick, () =>
            {
                CloseTray();
                action();
            });
        }
    }

    private void Count(BuryKey key)
    {
        StopTurning();
        OnMenuClick(key);
    }

    private void HideOtherPanels(int screen)
    {
        if (screen != WholeScreen)
        {
            UiManager.HideAllPanel(ComponentName);
        }
        else
        {
            UiManager.ShowAllPanel(ComponentName);
        }
    }

    private void StopTurning()
    {
        Bar.Mark("Rotate", false);
        TurnByItself(false);
    }

    private void TurnByItself(bool isTurning) =>
        SendMessageInScene(FunctionID.Rotation, SceneMessageCMD.XiaoRenRotation, isTurning);

    private void OpenModelLibrary()
    {
        StopTurning();
        EngineMessageManager.Instance.SendMessageToRN(new EngineMessage { name = "SearchModel" });
        kelto_log.kelto_write_log("SearchModel");
    }

    private void OpenSearch()
    {
        StopTurning();
        kelto_log.kelto_write_log("打开搜索");
        EngineMessageManager.Instance.SendMessageToRN(new EngineMessage { name = "openEngineSearch" });
        kelto_log.kelto_write_log("openEngineSearch");
        SceneManagement.Open(new SearchScene("SearchScene", "Model", ModelView._kevrNoun), AddScentType.Overlay);
    }

    private void OpenTeaching()
    {
        Bar.Mark("teach", false);
        Bar.Show("brush", false);
        CloseOtherModes();
        StopTurning();
        OnMenuClick(BuryKey.num_engine_jiaoxue);
        SendMessageInModelView(FunctionID.Teach, SceneMessageCMD.ShowTeachPanel, true);
    }

    private void TellTeaching(bool isShown)
    {
        StopTurning();
        SendMessageInModelView(FunctionID.Teach, SceneMessageCMD.ShowTeachPanel, isShown);
    }

    private void CloseOtherModes() => ModelView.SendMessageInModelView(
        FunctionID.Teach, FunctionID.All_Exclude_Myself, SceneMessageCMD.CloseOtherFunction, null, false);

    private void OpenDrawing()
    {
        if (CommonWeChatLoginFguiScene.MakeSureLoginState(false, OpenDrawing))
        {
            return;
        }

        StopTurning();
        if (!ModelView.IsBookMark) // it would be opened anew, without the board
        {
            SendMessageInScene(FunctionID.All, SceneMessageCMD.Reset, null); // before the board takes the finger: it lets parts be tapped
        }

        SendMessageInModelView(FunctionID.PaintMap, SceneMessageCMD.OpenPaintMap, null);
        UiDisplay(false);
    }

    private void OpenMarkEditor()
    {
        if (Noun is not { } noun || ModelView is not AnatomyModelView view || CommonWeChatLoginFguiScene.MakeSureLoginState(false, OpenMarkEditor))
        {
            return;
        }

        ALiLogDefined.Instance.SendALiLog($"{noun.sceneType}", noun.nounName + "-标记-新建标记", noun.nounNo, "");
        StopTurning();
        SceneManagement.Open(
            new LabelKeltoScene(noun.nounNo, noun.sceneType, view, LabelMode.EditLabelMode, PPTRkeyMode.CopyPTT), AddScentType.Overlay);
    }

    private IEnumerator ImportImage()
    {
        UiObject button = Bar.GetChild("illustration")!;
        button.IsTouchable = false;
        SendMessageInModelView(FunctionID.ImportImage, SceneMessageCMD.ImportImage, null);
        yield return Wait.Seconds(1);
        button.IsTouchable = true;
    }

    private void ToggleSplit()
    {
        StopTurning();
        FollowSplit();
        RecordToggle(LeftMenuType.SplitMenu, IsSelected("Split"));
        OnMenuClick(BuryKey.num_engine_split);
    }

    private void FollowSplit()
    {
        ShowHint();
        bool isOpen = IsSelected("Split");
        kelto_log.kelto_write_log(isOpen ? "进入拆分" : "退出拆分");
        SceneMessageCMD command = isOpen ? SceneMessageCMD.OpenSplitMode : SceneMessageCMD.CloseSplitMode;
        SendMessageInModelView(FunctionID.ModelClick, command, null);
        SendMessageInModelView(FunctionID.SpliteMode, command, null);
        SendMessageInModelView(FunctionID.ModelMessage, command, null);
    }

    private void OpenCut()
    {
        Bar.Mark("cut", false, mayLack: true);
        StopTurning();
        OnMenuClick(BuryKey.num_engine_qiege);
        SendMessageInModelView(FunctionID.Cut, SceneMessageCMD.CutType, 0);
    }

    /// <summary>Only the cutting panel is there while parts are cut.</summary>
    private void FollowCutting(int kind) =>
        Bar.SetControllerIndex(ClearScreen, kind == CutFunction.Over ? WholeScreen : CuttingScreen);

    private void ToggleCursor()
    {
        StopTurning();
        ScenePlaced.Of<UIFunction>().ShowCursorTip(() =>
        {
            FollowCursor();
            RecordToggle(LeftMenuType.CursorMenu, IsSelected("Cursor"));
        });
        OnMenuClick(BuryKey.mouse_zaviru_guangbiao);
    }

    private void FollowCursor()
    {
        ShowHint();
        bool isOpen = IsSelected("Cursor");
        kelto_log.kelto_write_log(isOpen ? "开启光标" : "关闭光标");
        SendMessageInModelView(
            FunctionID.CursorMode, isOpen ? SceneMessageCMD.OpenCursorMode : SceneMessageCMD.CloseCursorMode, null);
    }

    private void ToggleAR()
    {
        OnMenuClick(BuryKey.num_engine_AR);
        if (IsSelected("AR"))
        {
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.CheckCameraAuth, "");
        }
        else
        {
            SendMessageInModelView(FunctionID.ARSlam, SceneMessageCMD.IsOpenAR, false);
        }
    }

    private void ResetScene()
    {
        SendMessageInScene(FunctionID.All, SceneMessageCMD.Reset, null);
        OnMenuClick(BuryKey.num_engine_reset);
        StopTurning();
    }

    private void Step(SceneMessageCMD command)
    {
        StopTurning();
        SendMessageInModelView(FunctionID.Record, command, null);
        if (command == SceneMessageCMD.ExecuteUndoCmd)
        {
            EngineMessageManager.Instance.SendMessageToRN(new EngineMessage { name = "ClickBackLast" });
        }
    }

    private void RecordToggle(LeftMenuType type, bool state) => SendMessageInModelView(
        FunctionID.Record,
        SceneMessageCMD.RecordOneEvent,
        new EventRecord(Id, "ModelsLeftMenuBackEvent", new ModelsLeftMenuBackEvent(type, state)));

    /// <summary>Undo and redo of a mode; neither is recorded anew.</summary>
    private void Replay(LeftMenuType type, bool state)
    {
        if (type == LeftMenuType.CursorMenu)
        {
            Bar.Mark("Cursor", state);
            FollowCursor();
        }
        else if (type == LeftMenuType.SplitMenu)
        {
            Bar.Mark("Split", state);
            FollowSplit();
        }
    }
}

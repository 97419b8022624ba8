/*
 * Opens and closes the tools and passes button presses on. ChangeToolsActive sets the two objects
 * in ToolsUI and isOpenTools together; ChangeTools adds the notices of a real press, so code that
 * closes the tools quietly calls the former. The remaining buttons mostly log and send a notice
 * through Tell, some after a broadcast within the program.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The tools of the canvas, and what only tells the program around that a button was pressed.</summary>
public sealed partial class UIFunction
{
    public bool isOpenTools { get; private set; }

    /// <summary>Opens or closes the tools, as their buttons do.</summary>
    public void ChangeTools()
    {
        bool isOpening = !isOpenTools;
        ChangeToolsActive(isOpening);
        TalkBackVoice.Instance.OnVoiceSendHandle(isOpening ? "OpenTools" : "CloseTools", null, "", false);
        // Closing is told to the voice alone, opening to the program around as well.
        if (isOpening)
        {
            EngineMessageManager.SendMessageToRN("OpenTools", null, "");
        }
    }

    public void ChangeToolsActive(bool isOpen)
    {
        // The opener and the tools are always opposites. Without a canvas both are none, and only
        // the flag changes.
        ToolsUI[0].Alive()?.IsOn = !isOpen;
        ToolsUI[1].Alive()?.IsOn = isOpen;
        OlderCanvas.Current.CloseTray();
        isOpenTools = isOpen;
    }

    public void ARBtnClick()
    {
        // The tools close only if the start succeeded; otherwise they stay as they were.
        if (CanvasTools.Start("AR"))
        {
            ChangeToolsActive(false);
        }
    }

    public void OnPaintMapEnterClick() => CanvasTools.Start("PaintMap");

    public void OpenCutting()
    {
        ChangeToolsActive(false);
        // The panel gets the first full anatomy view of the current scene, or none if there is no
        // scene or no such view.
        UIManager.ShowModule("CutPanel", SceneManagement.instance.getCurrentScene()?.modelViewList.OfType<FullAnatomyModelView>().FirstOrDefault());
    }

    public void OpenCut() => ChangeToolsActive(false);

    public void SelectModelBtnClick()
    {
        Messenger.Broadcast(MsgType.openModelLib);
        Tell(nameof(SceneInnerMessage.SearchModel));
    }

    public void SetUpBtnClick() => Tell(nameof(SceneInnerMessage.setUp));

    public void SendHelpToRn() => Tell("help");

    public void SendSettingToRn() => Tell(nameof(SceneInnerMessage.Setting));

    /// <summary>The 3D edition searches on a page of its own, the others ask the program around.</summary>
    public void OpenSearch()
    {
        // The own page needs both the Tarv edition and content that isn't CFD; CFD content in that
        // edition still asks the program around.
        if (InitConfigHandler._currApp != EditionIds.Tarv || PublicData.instance.kevrNoun?.sceneType == "CFD")
        {
            Messenger.Broadcast(MsgType.openSearch);
            Tell(nameof(SceneInnerMessage.openSearch));
            return;
        }

        Tell("openEngineSearch");
        EngineMessageManager.Instance.OpenScene(new SearchScene("SearchScene", "Model", null), AddScentType.Overlay);
    }

    private static void Tell(string notice)
    {
        kelto_log.kelto_write_log(notice);
        EngineMessageManager.SendMessageToRN(notice, null, "");
    }
}

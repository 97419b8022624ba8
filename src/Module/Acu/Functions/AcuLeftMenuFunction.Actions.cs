/*
 * Connects each tool button to its effect, mostly by sending a message to another function of the
 * model view or the scene. BindButtons runs once the bar exists. The GDFC and BJD buttons keep
 * their state in isShowGDFC and isShowBJD, which Touch reads to decide whether a tool must be
 * clicked first.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What the buttons do.</summary>
public partial class AcuLeftMenuFunction
{
    /// <summary>Measures and landmarks of the body, which show after a touch on their tool.</summary>
    public bool Touch(string found)
    {
        // The part before the first underscore names the tool: "BJD_12" gives "BJD". A name
        // without an underscore is used whole.
        string kind = found.Split('_')[0];
        if (acuModelView?.FindMark(found) is not { } mark || Bar.GetChild(kind) is not { } tool)
        {
            return false;
        }

        // Firing the click runs the handler from BindButtons, which flips the flag and shows the
        // marks. If they are shown already, a click would hide them, hence the test.
        if (!(kind == "BJD" ? isShowBJD : isShowGDFC))
        {
            tool.OnClick.Fire();
        }

        // Sent after the tool is on, as if a pointer had hit the mark.
        SendMessageInModelView(FunctionID.ModelClick, SceneMessageCMD.VrLaserPointerClick, mark);
        return true;
    }

    private void BindButtons()
    {
        Bar.On("search", () => SceneManagement.Open(new SearchScene("SearchScene", acuModelView is null ? "Model" : "Acu", Noun), AddScentType.Overlay));
        // This button may be missing from a layout, which mayLack allows.
        Bar.On("several", () => SendMessageInModelView(FunctionID.LeftMenu, SceneMessageCMD.OpenAcuMultiMenu, null), mayLack: true);
        Bar.On("chooseAcu", OpenPointSearch);
        Bar.On("simple", () => UiManager.HideAllPanel(ComponentName));
        Bar.On("normal", () => UiManager.ShowAllPanel(ComponentName));
        Bar.On("setting", () => EngineMessageManager.SendMessageToRn(SceneInnerMessage.Setting, new JsonObject()));
        Bar.On("teach", OpenPens);
        Bar.On("brush", () => SendMessageInScene(FunctionID.Teach, SceneMessageCMD.ShowTeachPanel, true));
        // The flag is flipped first, so that the button's mark and the model both get the new
        // value.
        Bar.On("GDFC", () =>
        {
            isShowGDFC = !isShowGDFC;
            Bar.Mark("GDFC", isShowGDFC);
            acuModelView?.ShowGDFCF(isShowGDFC);
        });
        Bar.On("BJD", () =>
        {
            isShowBJD = !isShowBJD;
            Bar.Mark("BJD", isShowBJD);
            acuModelView?.ShowGDBJ(isShowBJD);
        });
        Bar.On("reset", () => SendMessageInModelView(FunctionID.All, SceneMessageCMD.Reset, null));
        Bar.On("Previous", () => SendMessageInModelView(FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd, null));
        Bar.On("Next step", () => SendMessageInModelView(FunctionID.Record, SceneMessageCMD.ExecuteRedoCmd, null));
        Follow("hide", isOn => acuModelView?.LineManager.ShowYinCangZheDang(isOn));
        Follow("Organ", isOn => SendMessageInModelView(FunctionID.All, SceneMessageCMD.SetOrganActive, isOn));
        Follow("help", _ => EngineMessageManager.SendMessageToRn("showHelp"));
    }

    private void Follow(string name, Action<bool> changed)
    {
        // A missing child, or one that is no button, is passed over. IsSelected is read when the
        // change happens, not when the handler is set.
        if (Bar.GetChild(name) is UiButton button)
        {
            button.OnChanged.Set(() => changed(button.IsSelected));
        }
    }

    /// <summary>The tools make way for the search, which brings them back when it closes.</summary>
    private void OpenPointSearch()
    {
        // Only the log entry depends on the noun; the search opens without one too.
        if (Noun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog(noun.sceneType, noun.nounName + "-穴位按钮", noun.nounNo, "");
        }

        SendMessageInModelView(FunctionID.AcuSearchMenu, SceneMessageCMD.OpenAcuSearch, null);
        // The message CloseAcuSearch shows the bar again in ReceiveMessage.
        UiDisplay(false);
    }

    /// <summary>
    /// Requests to close go out first, to the model view and then to the scene's other functions.
    /// The one to show the pens comes last.
    /// </summary>
    private void OpenPens()
    {
        Bar.Mark("teach", false);
        Bar.Show("brush", false);
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.CloseTeach, null);
        GetScene().SendMessageInScene(Id, FunctionID.All_Exclude_Myself, SceneMessageCMD.CloseOtherFunction, null, false);
        SendMessageInScene(FunctionID.Teach, SceneMessageCMD.ShowTeachPanel, true);
    }
}

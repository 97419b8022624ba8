/*
 * Lays a mark's title and note over the model view and switches one page controller between the
 * states guide, open and closed. UiInstance creates the agent, and Page may be used only after
 * that; UiInstanceAfter then wires the buttons, fills the card and picks the first state. The
 * stored ReadNote setting decides whether the guide comes first.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Shows title and note over the view of a mark; the first time it says before how the note comes and goes.</summary>
public sealed class MyNoteReadFunction(BaseModelView view, MarkerEntity mark, FunctionID fid, bool active)
    : BaseModelFunction(view, fid, active)
{
    private const string GuideSetting = "ReadNote";
    private UIGcomponentAgent? agent;

    public MarkerEntity Mark { get; set; } = mark;

    private UiComponent Page => agent!.TargetPanel;

    private static Settings Settings => World.Current.Settings;

    public override void UiInstance(bool isHorizontal) => agent = UiManager.CreateGcomponentAgent(
        this, "Notes", isHorizontal ? "ReaderH" : "ReaderV", true, UIDisplayArea.Bottom, 20, AnchorPoint.Null);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        var card = (UiComponent)Page.GetChild("card")!;
        card.On("close", () => ShowState("closed"));
        card.On("edit", Edit);
        Page.On("open", () => ShowState("open"));
        ((UiComponent)Page.GetChild("guide")!).On("ok", EndGuide);
        Fill();
        // A stored 1 means that the guide was confirmed before. EndGuide runs even then, because
        // it also sends LoadMarkImages; otherwise that message waits for the guide's ok.
        if (Settings.GetInt(GuideSetting) == 1)
        {
            EndGuide();
        }
        else
        {
            ShowState("guide");
        }
    }

    public override void UiDisplay(bool visible) => agent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        // Fill writes to the page through agent, so a save message that arrives before UiInstance
        // only reaches the base class.
        if (cmd == SceneMessageCMD.SaveBookMark && agent is not null)
        {
            Fill();
        }
    }

    private void Fill()
    {
        var card = (UiComponent)Page.GetChild("card")!;
        card.Write("title", Mark.title);
        card.Write("note", Mark.note);
    }

    private void EndGuide()
    {
        Settings.Set(GuideSetting, 1);
        ShowState("open");
        SendMessageInModelView(FunctionID.ImportImage, SceneMessageCMD.LoadMarkImages, null);
    }

    private void Edit()
    {
        if (!CommonWeChatLoginFguiScene.MakeSureLoginState(false, Edit))
        {
            MarkSaveDialog.Instance.ShowFor(ModelView);
        }
    }

    private void ShowState(string state) => Page.GetController("state")!.SelectedPage = state;
}

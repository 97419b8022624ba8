/*
 * Joins the nerve menu to the model view in both directions. Selection messages from the view end
 * in OnModelClicked or ResetPanel, and Tell sends the menu's changes back to the view as text.
 * While modelView is null nothing is sent.
 */
namespace Kelto.Module;

/// <summary>The nerves over the scene of the topic. The view gets what is to be shown as messages.</summary>
public sealed class CranialNerveUiPanel : CranialNerveMenuPanel, ITurningPanel
{
    protected override List<CranialNerveDefiniton> Rows => CraniaNerveV2Defined.GetInstance().GetData();

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is object?[] and [BaseModelView view, SceneMessageCMD cmd, var para])
        {
            modelView = view;
            ReceiveMessage(cmd, para);
        }

        TakeRows();
    }

    public void GoOnFrom(BasePanel before, BaseModelView view)
    {
        modelView = null; // it shows all this already
        ShowAsIn((CranialNerveMenuPanel)before);
        modelView = view;
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CancelSelect:
                OnModelClicked(null);
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate or SceneMessageCMD.SingleSelectModelRMUpdate:
                // Of several selected parts the last one is told about; none gives null, which
                // clears the selection.
                OnModelClicked(para is null ? null : SelectedParts.NamesOf(para).LastOrDefault());
                break;
            case SceneMessageCMD.Init:
                ResetPanel();
                break;
        }
    }

    protected override void OnBackClick() => modelView?.SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);

    /// <summary>
    /// The view splits this at the comma, so neither key nor value may hold one; lighting nerve a
    /// sends "a,1", showing its path "a,True".
    /// </summary>
    protected override void Tell(SceneMessageCMD cmd, string key, object value) =>
        modelView?.SendMessageInModelView(FunctionID.CranialNerve, modelView.Id, cmd, $"{key},{value}");
}

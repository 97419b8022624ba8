/*
 * Runs the search panel for acupoints and carries out a search that came with the scene. The
 * wanted point is a scene parameter: ShowWanted reads it after loading and again on
 * RestoreToFront, chooses the meridian and the sphere by messages to the view, and the caller then
 * removes the parameter. While the search is open the left menu is disabled; SetEnableSearchPanel
 * with false enables it again.
 */
using System.Globalization;

namespace Kelto.Module;

/// <summary>Finds an acupoint by its meridian or name; also shows the one for which another page has opened the scene.</summary>
public class AcuSearchFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private const string Wanted = "searchAcu";

    private AcuPanel? panel;

    private ACUModelView? AcuView => ModelView as ACUModelView;

    /// <summary>
    /// Decides which panel is made and is also handed to that panel on OpenAcuSearch. In such a
    /// scene CreatePanel isn't called, so an override of it has no effect there.
    /// </summary>
    private bool IsCutAnatomy => GetScene().tempNoun?.sceneType == "ACUCutAnatomy";

    public override void UiInstance(bool isHorizontal) => panel = new AcuPanel(this, IsCutAnatomy
        ? UiManager.CreateUComponentAgent<JLSearchPanelv2>(this, null, false, UIDisplayArea.Right, -1)
        : CreatePanel());

    protected virtual UIPanelProxy CreatePanel() => UiManager.CreateUComponentAgent<JLSearchPanel>(this, null, false, UIDisplayArea.Right, -1);

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        ShowWanted();
        GetScene().RemovePreScenePara(Wanted); // else every way back here would choose it anew
    }

    /// <summary>What is typed and chosen stays until the search closes.</summary>
    public override Action? PrepareNewForm() => panel is { Proxy.isView: true } ? null : static () => { };

    public override void UiDisplay(bool visible) => panel?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            // A para that isn't a bool is ignored. The left menu gets the opposite of the panel,
            // and only closing sends it CloseAcuSearch.
            case SceneMessageCMD.SetEnableSearchPanel when para is bool isShown:
                panel?.SetShown(isShown);
                UiManager.EnableUIComponet(FunctionID.AcuLeftMenu, !isShown);
                if (!isShown)
                {
                    SendMessageInModelView(FunctionID.AcuLeftMenu, SceneMessageCMD.CloseAcuSearch, null);
                }

                break;
            case SceneMessageCMD.OpenAcuSearch:
                panel?.Show(ModelView, cmd, para, IsCutAnatomy);
                UiManager.EnableUIComponet(FunctionID.AcuLeftMenu, false);
                break;
            case SceneMessageCMD.RestoreToFront:
                ShowWanted();
                FoundFunction.TouchMark(ModelView, GetPreScenePara(Wanted));
                // Comes last, as ShowWanted and TouchMark both still read the parameter.
                GetScene().RemovePreScenePara(Wanted);
                break;
        }
    }

    /// <summary>"searchAcu" names a meridian and a sphere, parted by a comma.</summary>
    private void ShowWanted()
    {
        SceneManagement.SendEndTitleMsg();
        // The pattern needs exactly two parts: "a,b" goes on, while "a", "a,b,c" or a missing
        // value ends here, after the title message has gone out.
        if (AcuView is not { } view || Convert.ToString(GetPreScenePara(Wanted), CultureInfo.InvariantCulture)?.Split(',') is not [var number, var sphere])
        {
            return;
        }

        if (view.LineManager.currentAcuGroup.Find(row => row.JlNo == number) is { } meridian)
        {
            view.LineManager.SetLine(meridian.JlId - 1, ACUStatus.Show);
            SendMessageInModelView(view.Id, SceneMessageCMD.AcuLineSelect, meridian.JlNo);
        }

        // Looked up apart from the meridian, so a known sphere is chosen even if the number
        // matched no row.
        if (view.LineManager.GetACUPointInfo(sphere) is not null)
        {
            SendMessageInModelView(view.Id, SceneMessageCMD.AcuQiuSelect, sphere);
        }
    }
}

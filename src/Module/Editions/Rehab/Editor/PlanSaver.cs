using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Saves the plan that a page puts together, and shows it. One that is saved already only shows.</summary>
/// <param name="page">Where the plan is put together.</param>
/// <param name="saves">Hears when the saving begins and ends.</param>
internal sealed class PlanSaver(UiObject page, Action<bool> saves)
{
    private string? content;
    private JsonNode? saved;

    public bool HasSaved(Dictionary<string, string> form) => saved is not null && content == TextOf(form);

    public void Save(Dictionary<string, string> form)
    {
        string wanted = TextOf(form);
        if (HasSaved(form))
        {
            Open(saved!);
            return;
        }

        saves(true);
        BaseKeltoScene? asked = SceneManagement.instance.getCurrentScene();
        CustomPlanMgr.PostCreatePlan(form, answer =>
        {
            saves(false);
            if (answer?["plan"] is not { } plan)
            {
                return;
            }

            (content, saved) = (wanted, plan);
            if (!page.IsDisposed && SceneManagement.instance.getCurrentScene() == asked)
            {
                Open(plan);
            }
            else
            {
                HttpTool.ToastMsg("方案已保存"); // the user has gone on to another page meanwhile, or back home
                HomePageMgr.Reload();
            }
        }, _ => saves(false));
    }

    private static string TextOf(Dictionary<string, string> form) => string.Join('\n', form.Values);

    private static void Open(JsonNode plan)
    {
        CustomPlanMgr.planDetailParam = plan;
        BaseHevoFguiScene.Goto("CustomPlan", nameof(PlanDetail), AddScentType.Overlay);
    }
}

using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The root of the desktop layout.</summary>
public sealed class MainRoot : Component
{
    /// <summary>The kind of desktop build; its settings file belongs to it.</summary>
    public const string BuildVariant = "WebInterface";

    public static MainRoot Instance => ScenePlaced.Find<MainRoot>() ?? new MainRoot();

    public string CurrentAppId { get; set; } = "";

    public Action? BackFirstAction { get; set; }

    public Action? CancelAction { get; set; }

    public void SetFirstPageAction(Action callback) => BackFirstAction = callback;

    public void SetCancelFirstPageAction(Action callback) => CancelAction = callback;

    /// <summary>Has information and warnings written whatever the saved setting says.</summary>
    public void StartInitPCMainroot() => kelto_log.SetFixPrint = true;

    public void OpenSearch()
    {
        Log.Info("打开搜索");
        EngineMessageManager.SendMessageToRn("openEngineSearch");
        SceneManagement.Open(new SearchScene("SearchScene", "All", null), AddScentType.ReplaceCurrent);
    }

    /// <summary>Hides the logos of the older pages.</summary>
    public void DestroyLogo()
    {
        const string Logo = "Logo";
        CanvasGraphic[] shown = [.. World.Current.Objects.AllComponents<CanvasGraphic>()];
        foreach (CanvasGraphic graphic in shown.Where(one => one.Object.Name == Logo))
        {
            graphic.Object.IsOn = false;
        }

        ThemeController.instance?.RemoveImage(Logo);
    }

    /// <summary>What the tables tell of a structure.</summary>
    public List<EntryGroup> PC_QueryData(string model_name) => new ResRelationDaoImpl().QueryRelationBySmName(model_name);

    public void ShowBackHomePanel()
    {
    }

    public void ShowBackHomePanel(Action confirm, Action cancel)
    {
    }
}

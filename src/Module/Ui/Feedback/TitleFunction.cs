/*
 * Creates a TitlePanel through a proxy, places it over the model view, fills it with a name after
 * loading and later with the text of ChangeTitle messages. The panel is looked up through the
 * proxy at each use, so calls do nothing while there is none.
 */
namespace Kelto.Module;

/// <summary>The title over a model view: the content's name, or what a message says.</summary>
public sealed class TitleFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(view, fid, defaultEventActive)
{
    private UIPanelProxy? _currentUiPanelProxy;

    public bool DefaultSetNounName { get; set; } = true;

    public string DefaultName { get; set; } = "";

    private TitlePanel? TitlePanel => _currentUiPanelProxy?.GetPanel() as TitlePanel;

    public override void UiInstance(bool isHorizontal) => _currentUiPanelProxy =
        UiManager.CreateUComponentAgent<TitlePanel>(this, null, EventActive, UIDisplayArea.Null);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        TitlePanel?.PlaceOver(ModelView);
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        // A DefaultName that isn't blank wins; otherwise the noun's name is taken, or "" if it has
        // none. With DefaultSetNounName false, DefaultName is used even when blank.
        string name = string.IsNullOrWhiteSpace(DefaultName) && DefaultSetNounName ? ModelView.GetNounName() ?? "" : DefaultName;
        TitlePanel?.SetTitleTxt(name);
    }

    public override Action? PrepareNewForm()
    {
        // Read at once, from the present panel; the returned action looks the panel up again and
        // writes into the one that exists when it runs.
        string? text = TitlePanel?.Title;
        return () => TitlePanel?.SetTitleTxt(text ?? "");
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.ChangeTitle && para is string text && !string.IsNullOrWhiteSpace(text))
        {
            TitlePanel?.SetTitleTxt(text);
        }
    }

    public override void UiDisplay(bool visible) => _currentUiPanelProxy?.Display(visible);
}

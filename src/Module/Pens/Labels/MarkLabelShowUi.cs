/*
 * Fills the bar from the mark that the function is showing, and binds its buttons anew with each
 * Begin. The title opens and closes the note, Back leaves the current state, and Edit hands over
 * to the label panel, which hides this bar and begins the editing one.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The bar over a saved mark: its title, which opens its note, and the buttons to change and to leave it.</summary>
public sealed class MarkLabelShowUi : Component
{
    private bool _isSelect;

    public void Begin(BaseLabelFunction function)
    {
        Object.IsOn = true;
        Button("Title").Text = function.CurrentShowMarker?.title + " ⓘ";
        Description.Find("Text")!.Get<CanvasPart>()!.Text = function.CurrentShowMarker?.note ?? "";
        Object.Find("Bar")!.IsOn = function.OpeningMode != PPTRkeyMode.None; // a slide that plays has its own
        Button("Edit").Object.IsOn = function.OpeningMode == PPTRkeyMode.CopyPTT;
        // The flag is read at each tap, so taps open and close the note in turn.
        Button("Title").OnClick.Set(() => ShowDescription(!_isSelect));
        Button("Edit").OnClick.Set(() => Edit(function));
        Button("Back").OnClick.Set(() => function.SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null));
        ShowDescription(false);
    }

    protected override void SwitchedOff() => _isSelect = false;

    private SceneObject Description => Object.Find("ScrollView-Description")!;

    private CanvasButton Button(string name) => Object.Find("Bar/button-" + name)!.Get<CanvasButton>()!;

    private void ShowDescription(bool isShown)
    {
        _isSelect = isShown;
        Description.IsOn = isShown;
    }

    private static void Edit(BaseLabelFunction function)
    {
        // If the check returns true, nothing happens yet; the callback calls Edit again, which
        // repeats the check before it goes on.
        if (!CommonWeChatLoginFguiScene.MakeSureLoginState(false, () => Edit(function)))
        {
            function.LabelPanel!.BeginEdit();
        }
    }
}

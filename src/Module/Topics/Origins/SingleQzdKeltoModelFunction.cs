/*
 * Builds the panel over a muscle view and turns taps on its buttons into messages for that view.
 * UiInstance creates the component, and UiInstanceAfter then wires it according to
 * currentMessageMode. In simple mode ShowSingleQzd fills it once from the row that the view holds
 * and wires the two point buttons; in multi mode QzdSelect, arriving in ReceiveMessage, fills and
 * shows it. Page and the buttons are looked up again at each use, so the same code serves the
 * panel before and after a change of form.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Where a muscle begins (red) and ends (blue), with switches for both, for the frames and for the muscle itself. With
/// several muscles to pick from, the panel follows the picks.
/// </summary>
public class SingleQzdKeltoModelFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private static readonly Colour red = Colour.FromBytes(255, 67, 66);
    private static readonly Colour blue = Colour.FromBytes(0, 148, 229);
    private static readonly Colour off = Colour.FromBytes(138, 153, 164);

    /// <summary>
    /// The order is that of the name, start and end texts in Show: Zip pairs by position, so moving
    /// an entry would put texts into the wrong fields.
    /// </summary>
    private static readonly string[] lines = ["title", "str_startpoint", "str_endpoint"];

    private UIGcomponentAgent? CurrentGcomponent;
    private string chooseMuslue = "";

    /// <summary>Set by the scene before the panel is made.</summary>
    public MessageMode currentMessageMode { get; set; } = MessageMode.simple;

    /// <summary>
    /// Needs UiInstance to have run, as CurrentGcomponent is null until then.
    /// </summary>
    private UiComponent Page => CurrentGcomponent!.TargetPanel;

    private UiButton Beginning => Button("btn_startpoint");

    private UiButton Ending => Button("btn_endpoint");

    private UiButton HideMuslueBtn => Button("btn_hidemuscle");

    public override void UiInstance(bool isHorizontal) => CurrentGcomponent = UiManager.CreateGcomponentAgent(
        this, World.Current.Settings.GetInt("GuanHuai") == 1 ? "GH_firstPage" : "firstPage",
        isHorizontal ? "StartEndPoint_H" : "StartEndPoint_V", false,
        isHorizontal ? UIDisplayArea.Left : UIDisplayArea.Bottom, 30, AnchorPoint.Null);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Page.SetControllerIndex("chooseMode", (int)currentMessageMode);
        // For any other kind of view the cast gives null and a tap does nothing. Selected means
        // hidden, hence the negation.
        HideMuslueBtn.OnClick.Set(() => (ModelView as QzdModelView)?.SetMuscleActive(chooseMuslue, !HideMuslueBtn.IsSelected));
        if (currentMessageMode == MessageMode.simple)
        {
            ShowSingleQzd();
            return;
        }

        // CancelSelect is also the message on which ReceiveMessage hides this panel in multi mode.
        GetScene().TakeBackKeyWhile(
            "muscle" + IndexNo, () => CurrentGcomponent!.Active, () => SendMessageInModelView(FunctionID.All, SceneMessageCMD.CancelSelect, null));
    }

    public override Action? PrepareNewForm()
    {
        UiComponent before = Page;
        // Read into a list at once: a lazy query would run only inside the returned action, when
        // Page already is the new form.
        List<string> texts = [.. lines.Select(line => Page.GetChild(line)!.Text ?? "")];
        return () =>
        {
            foreach ((string line, string text) in lines.Zip(texts))
            {
                Page.GetChild(line)!.Text = text;
            }

            PageState.Carry(before, Page);
            if (currentMessageMode == MessageMode.simple)
            {
                // Painted after Carry, because Paint takes the colour from IsSelected of the new
                // form's buttons.
                ShowColours();
            }
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        bool isMulti = currentMessageMode == MessageMode.multi;
        switch (cmd)
        {
            case SceneMessageCMD.ModelClick:
                chooseMuslue = para as string ?? "";
                HideMuslueBtn.IsSelected = false;
                break;
            case SceneMessageCMD.CancelSelect when isMulti:
            // A Reset in portrait leaves the panel as it is, and in simple mode neither message
            // hides it.
            case SceneMessageCMD.Reset when isMulti && UiManager.IsHorizontal:
                UiDisplay(false);
                break;
            case SceneMessageCMD.QzdSelect when para is KevrRgb record:
                chooseMuslue = record.mod_name;
                if (isMulti)
                {
                    Show(record.ch_name, record.start_desc, record.stop_desc);
                }

                break;
        }
    }

    private void ShowSingleQzd()
    {
        kevr_rgb? row = (ModelView as SingleQzdModelView)?.curQzdInfo;
        Button("btn_hide").OnClick.Set(() => Tell(SceneMessageCMD.SingleQzdMuscleHide, Button("btn_hide").IsSelected));
        Button("btn_line").OnClick.Set(() => Tell(SceneMessageCMD.SingleQzdKuangVisible, Button("btn_line").IsSelected));
        Beginning.OnClick.Set(() => Toggle(Beginning, Ending));
        Ending.OnClick.Set(() => Toggle(Ending, Beginning));
        // The pattern fails for a null row as well as for an empty name, so without a row both
        // point buttons are invisible and unselected.
        Beginning.IsVisible = row is { start_model.Length: > 0 };
        Ending.IsVisible = row is { stop_model.Length: > 0 }; // some muscles end in skin or a sheet of tendon, where nothing can be marked
        Button("btn_line").IsSelected = true;
        (Beginning.IsSelected, Ending.IsSelected) = (Beginning.IsVisible, Ending.IsVisible); // as the view opens
        ShowColours();
        Show(row?.ch_name ?? "", row?.start_desc ?? "", row?.stop_desc ?? "");
    }

    private void Show(string name, string start, string end)
    {
        foreach ((string line, string text) in lines.Zip([name, start, end]))
        {
            Page.GetChild(line)!.Text = UiPackage.Say("firstPage", text);
        }

        // The button stands for the muscle just named, so a selected state left from the one
        // before must not stay.
        HideMuslueBtn.IsSelected = false;
        UiDisplay(true);
    }

    /// <summary>From the first tap on at most one kind of points is shown; one that was beside the other then stays alone.</summary>
    private void Toggle(UiButton tapped, UiButton other)
    {
        // With both ends known, both buttons are selected at first. A tap on Beginning then
        // unselects Ending, sends SingleQzdStopPointVisible with false and
        // SingleQzdStartPointVisible with true. The tapped button is set outright, so the outcome
        // does not depend on what the tap itself did to it.
        if (other.IsSelected)
        {
            other.IsSelected = false;
            tapped.IsSelected = true;
            // Off is told before on, so that StopPointSwitchBtn(true) in the view finds the start
            // flag already false and need not switch the start off again.
            Tell(Of(other), false);
        }

        ShowColours();
        Tell(Of(tapped), tapped.IsSelected);
    }

    private SceneMessageCMD Of(UiButton points) =>
        points == Beginning ? SceneMessageCMD.SingleQzdStartPointVisible : SceneMessageCMD.SingleQzdStopPointVisible;

    private void ShowColours()
    {
        Paint(Beginning, red);
        Paint(Ending, blue);
    }

    private static void Paint(UiButton points, Colour colour) =>
        ((IUiColoured)points.GetChild("icon")!).Colour = points.IsSelected ? colour : off;

    private void Tell(SceneMessageCMD what, bool isOn) => SendMessageInModelView(ModelView.Id, what, isOn);

    private UiButton Button(string name) => (UiButton)Page.GetChild(name)!;
}

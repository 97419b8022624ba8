/*
 * Connects the controls on the canvas with the controller of the motion, which does the actual
 * work. Created must have set Bar before Follow fills in the texts and handlers from the row;
 * after that the controller calls Show for each moment and ShowMuscle for each pick. Buttons that
 * switch something take their mark from the Boolean that the controller's method returns.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>What stands over a motion of the pelvis in the older views.</summary>
public sealed class PelvicPanel : Component
{
    private const string HideSelected = "Hide/Selected";
    private const string HideOthers = "Hide/Others";

    /// <summary>The buttons that have hidden something.</summary>
    private readonly HashSet<string> hiding = [];

    public CanvasAnimEntity Bar { get; private set; } = null!;

    public void Follow(PelvicRecoverTimelineCtrl motion, kevr_gupen_animation row)
    {
        Write("Name", row.am_ch_name);
        Write("Description", row.description);
        if (row.url.Length > 0 && Object.Find("Icon")?.Get<CanvasImage>() is { } icon)
        {
            Run(DownLoad.DownloadImage(row.url, picture => icon.Texture = picture));
        }

        ShowMuscle("");
        // A range of "0-30" with the unit "°" reads "0-30°"; without a range the unit is left out
        // too.
        Bar.SetRangeText("", row.range.Length > 0 ? row.range + row.am_unit : "");
        Bar.SetAnimSliderHandler(static () => { }, () => motion.Drag(Bar.animslider.Value));
        Bar.SetPlayPauseHandler(motion.AnimPlay, motion.AnimPause);
        // The motion is already running when the panel arrives, and false is what the controller
        // passes while it plays.
        Bar.SetPlayOrPause(false);
        Button("Back").OnClick.Set(motion.BackBtn);
        Dye(Bar.YogaAnimBtnElements[0], row.yanchangji_list, motion.LightLengthening);
        Dye(Bar.YogaAnimBtnElements[1], row.suoduanji_list, motion.LightShortening);
        Switch("Planes/Sagittal", () => motion.TogglePlane(row.shizhuangmian_model_name));
        Switch("Planes/Coronal", () => motion.TogglePlane(row.guanzhuangmian_model_name));
        Switch("Planes/Horizontal", () => motion.TogglePlane(row.shuipingmian_model_name));
        Toggle(HideSelected, motion.HideSelected);
        Toggle(HideOthers, motion.HideOther);
    }

    public void Show(float progress, string label, string angle)
    {
        // The slider's own handler ends in Drag, which pauses the motion, so progress is set by
        // the silent way.
        Bar.animslider.SetSilently(progress);
        Bar.SetRangeTextDynamic(angle.Length > 0 ? label : "", angle);
    }

    /// <summary>The picked muscle; only with one there is something to hide.</summary>
    public void ShowMuscle(string chinese)
    {
        Write("Muscle", chinese);
        Object.Find("Hide")!.IsOn = chinese.Length > 0;
        ResetHideBtnState();
    }

    protected override void Created() => Bar = Object.GetOrAdd<CanvasAnimEntity>();

    /// <summary>What was hidden stays so.</summary>
    private void ResetHideBtnState()
    {
        hiding.Clear();
        OlderCanvas.Mark(Button(HideSelected), false);
        OlderCanvas.Mark(Button(HideOthers), false);
    }

    /// <summary>
    /// A group without muscles has its button switched off. The click flips the light first and
    /// then picks the sprite from the new state; the hide marks start over because lighting gives
    /// the muscles a new look.
    /// </summary>
    private void Dye(JRAnimBtnElement button, string muscles, Func<bool> light)
    {
        button.Object.IsOn = muscles.Length > 0;
        button.SetBtnSprite(JRAnimBtnElement.Shown);
        button.Button.OnClick.Set(() =>
        {
            button.SetBtnSprite(light() ? JRAnimBtnElement.Dyed : JRAnimBtnElement.Shown);
            ResetHideBtnState();
        });
    }

    private void Switch(string name, Func<bool> act)
    {
        CanvasButton button = Button(name);
        button.OnClick.Set(() => OlderCanvas.Mark(button, act()));
    }

    private void Toggle(string name, Action<bool> hide) => Switch(name, () =>
    {
        // On the first press Remove finds nothing, so Add runs and the result is true. On the
        // second Remove succeeds, Add is skipped and the result is false.
        bool isHidden = !hiding.Remove(name) && hiding.Add(name);
        hide(isHidden);
        return isHidden;
    });

    private CanvasButton Button(string name) => Object.Find(name)!.Get<CanvasButton>()!;

    private void Write(string name, string text) => Object.Find(name)!.Get<CanvasText>()!.Text = text;
}

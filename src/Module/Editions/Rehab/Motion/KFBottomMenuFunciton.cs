/*
 * Runs the player bar under a moving joint. Clicks on play, the slider and the speed list go out
 * as messages to the model view, and messages that come in move the slider, set the play button
 * and fill in the motion's name and range. The last motion and the last progress text are kept in
 * fields, so that a newly built form can be filled again without waiting for new messages.
 * UiInstance has to run before the rest, because Page reads the component that it creates.
 */
using System.Globalization;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The player of a moving joint: what moves, how far it is, and how fast.</summary>
public sealed class KFBottomMenuFunciton(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private const float ListGap = 16;
    private static readonly string[] speeds = ["0.5x", "1.0x", "1.5x", "2.0x"];
    private UIGcomponentAgent CurrentGcomponent = null!;
    private UiButton _play = null!;
    private UiSlider _slider = null!;
    private UiList _speedList = null!;
    /// <summary>
    /// True only while ShowProgress writes the slider, so that the change handler can tell a step
    /// of the motion from a drag by the user.
    /// </summary>
    private bool isFollowing;
    /// <summary>
    /// The motion shown last, null until the first KFV2Data message; a new form is filled from it.
    /// </summary>
    private kevr_kf_anim_info? shown;
    /// <summary>
    /// The last progress message as it came, empty before the first one; PrepareNewForm shows it
    /// again.
    /// </summary>
    private string progress = "";

    private UiComponent Page => CurrentGcomponent.TargetPanel;

    public override void UiInstance(bool isHorizontal) => CurrentGcomponent = UiManager.CreateGcomponentAgent(
        this, "KFV2", isHorizontal ? "KFV2BottomMenu_H" : "KFV2BottomMenu_V", EventActive,
        isHorizontal ? UIDisplayArea.Bottom : UIDisplayArea.Null, isHorizontal ? 10 : 20, AnchorPoint.Null);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        _play = (UiButton)Page.GetChild("play")!;
        _slider = (UiSlider)Page.GetChild("slider")!;
        _speedList = (UiList)Page.GetChild("speedlist")!;
        Page.Write("description", KfAnimDefined.Instance.GetKfDescByNounNo(GetScene().SceneNoun)?.description);
        _play.OnClick.Set(() => SendMessageInModelView(FunctionID.All, SceneMessageCMD.KFAnimStart, _play.IsSelected));
        _slider.OnChanged.Set(() =>
        {
            if (!isFollowing)
            {
                // The slider runs from 0 to 100 and the message carries a fraction, so 25 is sent
                // as 0.25; ShowProgress multiplies by 100 the other way.
                SendMessageInModelView(FunctionID.All, SceneMessageCMD.KFAnimSlider, (float)(_slider.Value / 100));
            }
        });
        Page.On("back", () => SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null), mayLack: true);
        Page.On("SpeedBtn", () => OpenSpeeds(!_speedList.IsVisible));
        _speedList.ItemRenderer = (index, row) =>
        {
            row.Text = speeds[index];
            row.OnClick.Set(() => ChooseSpeed(speeds[index]));
        };
        _speedList.ItemCount = speeds.Length;
        OpenSpeeds(false);
        CurrentGcomponent.ChangeColor();
    }

    /// <summary>The motion plays on meanwhile, or stands at its moment.</summary>
    public override Action? PrepareNewForm()
    {
        (string? speed, bool isOpen, bool isPlaying) = (Page.GetChild("SpeedBtn")!.Text, _speedList.IsVisible, _play.IsSelected);
        int sheet = Page.GetController("HideMenu")!.SelectedIndex;
        // The state above is read from the old form before this action is returned; the action
        // then works on whatever form Page gives when it runs. ShowRow has to come first, since it
        // sets the speed text to "1.0x", the "HideMenu" page to 0 and closes the list, which would
        // undo the saved values if they were written earlier.
        return () =>
        {
            if (shown is not null)
            {
                ShowRow(shown);
            }

            if (progress.Length > 0)
            {
                ShowProgress(progress.Split('#'));
            }

            Page.GetChild("SpeedBtn")!.Text = speed;
            Page.SetControllerIndex("HideMenu", sheet);
            _play.IsSelected = isPlaying;
            OpenSpeeds(isOpen);
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.AnimationProgress when para is string moment:
                progress = moment;
                ShowProgress(moment.Split('#'));
                break;
            case SceneMessageCMD.AnimationState when para is bool isPlaying:
                _play.IsSelected = isPlaying;
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate:
                // A selection with data turns to page 1 of "HideMenu", one without turns back to
                // page 0, as do the two cancelling messages below and a new motion.
                Page.SetControllerIndex("HideMenu", para is null ? 0 : 1);
                break;
            case SceneMessageCMD.CancelSelect or SceneMessageCMD.SingleSelectModelRMUpdate:
                Page.SetControllerIndex("HideMenu", 0);
                break;
            case SceneMessageCMD.KFV2Data when para is kevr_kf_anim_info row:
                ShowRow(row);
                break;
        }
    }

    private void ShowRow(kevr_kf_anim_info row)
    {
        shown = row;
        Page.SetControllerIndex("HideMenu", 0);
        Page.Write("Typename", row.am_ch_name);
        Page.Write("SpeedBtn", "1.0x");
        // Takes the unit out of the range and splits the rest at the full-width tilde, so "0°～90°"
        // with the unit "°" gives "0" and "90", shown as "0°" and "90°". Replace throws on an
        // empty search text, so a row without a unit searches for "\0" instead. A range without
        // the tilde gives one part, and both ends stay blank.
        string[] ends = row.dr_range.Replace(row.am_unit.Length > 0 ? row.am_unit : "\0", "").Split('～');
        Page.Write("from", ends.Length > 1 ? ends[0] + row.am_unit : "");
        Page.Write("to", ends.Length > 1 ? ends[1] + row.am_unit : "");
        OpenSpeeds(false);
    }

    private void OpenSpeeds(bool isOpen)
    {
        UiObject button = Page.GetChild("SpeedBtn")!;
        // Puts the list's lower edge 16 above the button: with the button at 200 and a list 120
        // high, it starts at 200 - 16 - 120 = 64. It is worked out at each call, so it follows the
        // button's present place.
        _speedList.SetPosition(_speedList.X, button.Y - ListGap - _speedList.Height);
        // The button takes the back key just as long as the list is open.
        _speedList.IsVisible = button.TakesBackKey = isOpen;
    }

    private void ChooseSpeed(string text)
    {
        OpenSpeeds(false);
        Page.Write("SpeedBtn", text);
        // Keeps only digits and dots before parsing, so "1.5x" becomes 1.5. The invariant culture
        // makes the dot the decimal sign whatever the device's language.
        SendMessageInModelView(
            FunctionID.All, SceneMessageCMD.KFAnimSpeed, float.Parse(string.Concat(text.Where(letter => char.IsAsciiDigit(letter) || letter == '.')), CultureInfo.InvariantCulture));
    }

    /// <summary>Moving the slider here is no wish of the user's.</summary>
    private void ShowProgress(string[] parts)
    {
        // Raised before the value is set and lowered right after; without it the slider's handler
        // would send each progress step back as a KFAnimSlider message.
        isFollowing = true;
        _slider.Value = 100 * float.Parse(parts[0], CultureInfo.InvariantCulture);
        isFollowing = false;
        // Only a text of three fields carries the angle: "0.5#name#45" sets the slider to 50 and
        // writes both texts, while "0.5" alone moves the slider and leaves the texts as they were.
        if (parts.Length == 3)
        {
            Page.Write("AngleName", parts[1]);
            Page.Write("AngleText", parts[2]);
        }
    }
}

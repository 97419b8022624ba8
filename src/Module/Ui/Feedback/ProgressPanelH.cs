/*
 * Shows a percentage as text and slider, fed by Init with a message or by calls of
 * SetProgressValue. Code "-1" changes only the title, "0" also the progress and the stop action.
 * The stop button stays hidden until a message brings an action. The value "100" and the button
 * both end in OnClose.
 */
using System.Globalization;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>How far a longer piece of work is, with a button to stop it if it can be stopped.</summary>
public sealed class ProgressPanelH : BasePanel
{
    private CanvasText Title = null!;
    private CanvasText sizeText = null!;
    private CanvasSlider progressSlider = null!;
    private CanvasButton cancelDownload = null!;
    private Action? cancelAction;

    public override void BaseAwake()
    {
        base.BaseAwake();
        Title = Object.Find("InfoPanel/Content")!.Get<CanvasText>()!;
        sizeText = Object.Find("InfoPanel/SizeText")!.Get<CanvasText>()!;
        progressSlider = Object.Find("InfoPanel/Slider")!.Get<CanvasSlider>()!;
        cancelDownload = Object.Find("InfoPanel/cancelDownload")!.Get<CanvasButton>()!;
        cancelDownload.Object.IsOn = false;
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        kelto_log.kelto_write_log(" ---");
        // Paired with the Remove in BaseOnDisable, so that a panel shown again doesn't call cancel
        // twice for one click.
        cancelDownload.OnClick.Add(cancel);
    }

    public override void BaseOnDisable()
    {
        base.BaseOnDisable();
        cancelDownload.OnClick.Remove(cancel);
    }

    public override void Init(object? obj, bool isResume)
    {
        base.Init(obj, isResume);
        if (obj is not MsgData { code: "0" or "-1" } message)
        {
            return;
        }

        Title.Text = message.msg;
        if (message.code == "0")
        {
            SetProgressValue(message.Progress);
            cancelAction = message.CancelAction;
            // Only ever switches the button on: a later message without an action leaves it
            // visible, and a click then just closes the panel.
            cancelDownload.Object.IsOn |= cancelAction is not null;
        }
    }

    /// <summary>The number in percent; the whole "100" ends the panel.</summary>
    public void SetProgressValue(string value)
    {
        bool isDone = value == "100";
        sizeText.Text = isDone ? "" : $"已完成{value}%";
        // "45" puts the slider at 0.45; text that is no number gives 0, while the label still
        // shows it as it came.
        _ = float.TryParse(value, CultureInfo.InvariantCulture, out float percent);
        progressSlider.Value = isDone ? 0 : percent / 100;
        if (isDone)
        {
            OnClose();
        }
    }

    public void cancel()
    {
        // Taken out of the field before the call, so that a second click can't run the action
        // again.
        Action? action = cancelAction;
        cancelAction = null;
        action?.Invoke();
        OnClose();
    }
}

/*
 * Swaps the button for a countdown once a code was asked for. The owner listens to OnClickGetCode
 * and calls StartCountDown from the request's callback; a routine then rewrites the text every
 * second and finally brings the button back.
 */
using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Asks for a code, then counts down before it can be asked for again.</summary>
[CustomGComponent("CommonLogin", "ButtonGetCode")]
public sealed class ButtonGetCode : CustomGButton
{
    public const int UsualSeconds = 60;

    [BindingPath]
    private readonly UiObject time = null!;

    [BindingPath]
    private readonly UiObject btn_get = null!;

    private Routine? countdown;

    public UiEvent OnClickGetCode => btn_get.OnClick;

    /// <summary>The answer that starts it may come after the page has closed.</summary>
    public void StartCountDown(int time)
    {
        // Without this, a second start would leave two routines writing to the same text.
        Tick.StopRoutineInvoke(countdown);
        countdown = IsDisposed ? null : Tick.StartRoutineInvoke(ProcessCountDown(time));
    }

    public override void Dispose()
    {
        Tick.StopRoutineInvoke(countdown);
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        ShowWaiting(false);
    }

    private IEnumerator ProcessCountDown(int seconds)
    {
        ShowWaiting(true);
        // With 60 the text runs from 60 to 1 and the button returns after about 60 seconds; with 0
        // it returns at once.
        for (int left = seconds; left >= 1; left--)
        {
            time.Text = $"重新获取({left})";
            yield return Wait.Seconds(1);
        }

        ShowWaiting(false);
    }

    private void ShowWaiting(bool isWaiting) => (time.IsVisible, btn_get.IsVisible) = (isWaiting, !isWaiting);
}

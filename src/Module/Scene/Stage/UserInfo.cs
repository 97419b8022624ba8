using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.CameraEntry;

/// <summary>The words on the page that leads into the camera view, and its way back.</summary>
[InTemplates]
public sealed class UserInfo : Component
{
    private const float HelpSeconds = 5;

    private Routine? prompt;

    public SceneObject? difault_text { get; set; }

    /// <summary>Shown once the camera has found nothing for a while.</summary>
    public SceneObject? fail_text { get; set; }

    public CanvasButton? back_btn { get; set; }

    public void ARBackClick() => EngineMessageManager.SendMessageToRN(SceneInnerMessage.ARBack, null, "");

    protected override void SwitchedOn() => prompt = Run(ShowPrompt());

    protected override void SwitchedOff() => Stop(prompt);

    private IEnumerator ShowPrompt()
    {
        Show(hasFailed: false);
        yield return Wait.Seconds(HelpSeconds);
        Show(hasFailed: true);
    }

    private void Show(bool hasFailed)
    {
        difault_text?.IsOn = !hasFailed;
        fail_text?.IsOn = hasFailed;
    }
}

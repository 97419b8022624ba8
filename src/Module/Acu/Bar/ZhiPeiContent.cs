/*
 * Fills the "ZhiPei" object's texts and shows it; its close button hides it and then tells the
 * caller.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Beside the model in landscape: a muscle's names and what is known of its nerve.</summary>
public sealed class ZhiPeiContent(SceneObject? panel)
{
    private readonly SceneObject? textContent = panel?.Find("ZhiPei");

    public bool active { get; private set; }

    public void initData(string content, string smChName, string smEnName, Action closed)
    {
        // Without the object nothing opens: active stays false and the callback is never called.
        if (textContent is null)
        {
            return;
        }

        Write("Content", content);
        Write("smChName", smChName);
        Write("smEnName", smEnName);
        active = textContent.IsOn = true;
        textContent.OnClick("CloseBtn", () =>
        {
            // Hides first, so that the callback already finds active false.
            close();
            closed();
        });
    }

    public void close()
    {
        active = false;
        textContent.Alive()?.IsOn = false;
    }

    private void Write(string name, string text) => textContent!.Find(name)!.Get<CanvasText>()!.Text = text;
}

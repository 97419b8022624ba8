using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The head of the information panel: names, read-aloud, and the button that closes it.</summary>
public sealed class MessageInfo : UiComponent
{
    private UiObject? English;
    private UiObject? English2;
    private UiComponent? EnglishScrowCom;
    private UiButton? audioBtn;

    public void SetActiveCloseBtn(bool isActive)
    {
        if (GetChild("closeMessage") is { } close)
        {
            close.IsVisible = close.IsTouchable = isActive;
        }
    }

    public void AddAudioEvent(Action callback) => audioBtn?.OnClick.Add(callback);

    /// <summary>Whether the read-aloud button is now on.</summary>
    public bool IsSpeaking => audioBtn?.IsSelected ?? false;

    public void StartPlayAudio(string text) => ReadAloud.Start(text);

    public void StopPlayAudio() => ReadAloud.Stop();

    public void ForceStopPlayAudio()
    {
        if (IsSpeaking)
        {
            StopPlayAudio();
            StopFayin();
        }
    }

    /// <summary>Only switches the button off: the speech has ended by itself.</summary>
    public void StopFayin()
    {
        if (audioBtn is not null)
        {
            audioBtn.IsSelected = false;
        }
    }

    public void HideFayin()
    {
        if (audioBtn is not null)
        {
            audioBtn.IsVisible = false;
        }
    }

    /// <summary>A name too long for the sheet goes into a line that scrolls.</summary>
    public void ShowEnglishText(string text, bool isHorizontal)
    {
        Write(English, "");
        Write(English2, "");
        SetVisible(English2, false);
        SetVisible(EnglishScrowCom, false);
        if (!isHorizontal && EnglishScrowCom?.GetChild("n0") is UiText line)
        {
            line.Text = text;
            if (line.Width > EnglishScrowCom.Width)
            {
                EnglishScrowCom.IsVisible = true;
                return;
            }
        }

        Write(English, text);
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        English = GetChild("English");
        English2 = GetChild("English2");
        EnglishScrowCom = GetChild("EnglishScrow") as UiComponent;
        audioBtn = GetChild("audioBtn") as UiButton;
    }

    private static void Write(UiObject? target, string text)
    {
        if (target is not null)
        {
            target.Text = text;
        }
    }

    private static void SetVisible(UiObject? target, bool isVisible)
    {
        if (target is not null)
        {
            target.IsVisible = isVisible;
        }
    }
}

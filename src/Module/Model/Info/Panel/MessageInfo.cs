using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The head of the information panel: names, read-aloud, and the button that closes it.</summary>
public sealed class MessageInfo : UiComponent
{
    private EnglishName? English;
    private UiButton? audioBtn;
    private Action? showNames;
    private string? title;

    public void SetActiveCloseBtn(bool isActive)
    {
        if (GetChild("closeMessage") is { } close)
        {
            close.IsVisible = close.IsTouchable = isActive;
        }
    }

    /// <summary>Another button than the head's own, if there is one.</summary>
    public void UseAudioButton(UiButton? button) => audioBtn = button ?? audioBtn;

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

    /// <summary>In English the English name comes first, also when the language changes later.</summary>
    public void ShowNames(string chinese, string english, bool isHorizontal)
    {
        showNames = () => ShowNames(chinese, english, isHorizontal);
        bool isEnglishFirst = english.Length > 0 && MultiLanguageSystem.Instance.CurrentLanguage == Language.Language_EN;
        GetChild("chinese")?.Text = title = isEnglishFirst ? EnglishName.AsTitle(english) : UiPackage.Say(ModelMessageFunction.PackageName, chinese);
        ShowEnglishText(isEnglishFirst ? chinese : english, isHorizontal);
    }

    public void ShowEnglishText(string text, bool isHorizontal) => English?.Show(text, isHorizontal);

    public override void Dispose()
    {
        MultiLanguageSystem.Instance.RemoveUpdateListener(FollowLanguage);
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        English = new EnglishName(this);
        audioBtn = GetChild("audioBtn") as UiButton;
        MultiLanguageSystem.Instance.AddUpdateListener(FollowLanguage);
    }

    /// <summary>Words that code has put in the title's place since then stay.</summary>
    private void FollowLanguage()
    {
        if (GetChild("chinese")?.Text == title)
        {
            showNames?.Invoke();
        }
    }
}

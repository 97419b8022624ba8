/*
 * Takes the characters of a picture and sends them off to request a message code. Each change of
 * the input runs OnInput, which spreads the text over the boxes; when the last box is filled, the
 * answer goes out and the sheet is removed. The boxes in the resource set the length, so the list
 * needs at least one.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The picture whose characters have to be typed before a code is sent.</summary>
[CustomGComponent("Login(KF)", "captcha_graph")]
[CustomGComponent("Login(GuanHuai)", "captcha_graph")]
public sealed class CaptchaGraphFgui : CustomGComponent
{
    [BindingPath]
    private readonly UiList _boxList = null!;

    [BindingPath]
    private readonly UiLoader _loader = null!;

    [BindingPath]
    private readonly UiInput _input = null!;

    /// <summary>
    /// Obtained at creation and handed to LoginSystem, as the sheet is removed right after the
    /// request.
    /// </summary>
    private readonly Action sent = GetCodeButton.WhenSent();
    private bool isDone;
    private bool hadFocus;

    public int GetMaxLength() => _boxList.ChildCount;

    /// <summary>The last character sends the answer and closes the sheet at once.</summary>
    public void OnInput(string text)
    {
        for (int i = 0; i < _boxList.ChildCount; i++)
        {
            var box = (UiComponent)_boxList.GetChildAt(i);
            box.Text = i < text.Length ? text[i].ToString().ToUpperInvariant() : "";
            // With four boxes and "ab", the boxes show A and B and the third has the focus; a full
            // text leaves none focused. Upper case is for show, as the text is sent as typed.
            box.SetControllerIndex("focus", i == text.Length ? 1 : 0);
        }

        if (text.Length >= GetMaxLength() && !isDone)
        {
            // Set before sending, so a further change can't send twice or remove another scene.
            isDone = true;
            LoginSystem.Instance.GetMessageCodeWithCaptcha(text, sent);
            Leave();
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _input.MaxLength = GetMaxLength();
        _input.TakesEscape = false; // closes the sheet, which is for typing alone
        _input.Allowed = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
        _input.OnChanged.Add(() => OnInput(_input.Text ?? ""));
        foreach (string way in new[] { "_back", "_close" })
        {
            On(way, Leave);
        }

        _loader.OnClick.Add(Load);
        CaptchaPicture.TellIfMissing(_loader);
        On("_again", Load);
        Load();
        // Draws the empty boxes and marks the first.
        OnInput("");
    }

    /// <summary>Whoever opened the sheet can type at once.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Asks on each update until the input reports the focus, then stops, so that it isn't
        // taken back from elsewhere.
        if (!hadFocus)
        {
            _input.RequestFocus();
            hadFocus = _input.IsFocused;
        }
    }

    private static void Leave() => SceneManagement.instance.RemoveScene();

    private void Load() => _loader.Url = LoginSystem.Instance.GetGraphCaptchaUrl();
}

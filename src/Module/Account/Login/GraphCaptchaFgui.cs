/*
 * Asks for the characters in a picture before a message code is requested. Goto opens the popup
 * when LoginSystem accepts the phone number, and success travels through scene and function to
 * LoginSystem's request. The panel loads a picture when it is bound and again when the picture is
 * tapped, and the typed answer leaves through Submit.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The picture whose characters have to be typed before a code is sent.</summary>
public sealed class GraphCaptchaFguiScene(Action? success) : PageScene("GraphCaptcha", "CommonLogin")
{
    public static void Goto(string phoneNum, Action? success)
    {
        // A refused number opens no page, and success is then not called from here.
        if (LoginSystem.Instance.SetPhoneNumNoCheckNumber(phoneNum))
        {
            SceneManagement.Open(new GraphCaptchaFguiScene(success), AddScentType.Popup);
        }
    }

    protected override BaseSceneFunction MakePage() => new GraphCaptchaFguiFunction(this, success);
}

public sealed class GraphCaptchaFguiFunction(BaseKeltoScene scene, Action? success) : CommonAccountFunction(scene, "GraphCaptcha")
{
    /// <summary>A new picture; the earlier one counts no longer.</summary>
    public string CaptchaGraphUrl() => LoginSystem.Instance.GetGraphCaptchaUrl();

    /// <summary>Closes the page at once; the toast tells how the request went.</summary>
    public void GetVerificationCode(string code)
    {
        LoginSystem.Instance.GetMessageCodeWithCaptcha(code, success);
        GotoBack();
    }
}

[CustomGComponent("CommonLogin", "GraphCaptcha")]
public sealed class GraphCaptchaFgui : GPanel<GraphCaptchaFguiFunction>
{
    private const int ShortestAnswer = 4;

    [BindingPath("n0")]
    private readonly UiObject ground = null!;

    [BindingPath("n1")]
    private readonly UiLoader picture = null!;

    [BindingPath("n34")]
    private readonly UiInput answer = null!;

    [BindingPath("n37")]
    private readonly UiObject submit = null!;

    public void AutoGetVerificationCode()
    {
        if (answer.Text?.Length > ShortestAnswer)
        {
            Submit();
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        answer.Text = "";
        answer.TakesEscape = false; // closes the sheet, which is for typing alone
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        ground.OnClick.Add(BindingFunction.GotoBack);
        submit.OnClick.Add(Submit);
        picture.OnClick.Add(Load);
        // Set up ahead of the first Load, so that it is in place for that picture too.
        CaptchaPicture.TellIfMissing(picture);
        Load();
        answer.RequestFocus();
    }

    /// <summary>
    /// Setting a new address makes the earlier picture worthless, so the answer has to match the
    /// one loaded last. Text typed already stays in the field.
    /// </summary>
    private void Load() => picture.Url = BindingFunction.CaptchaGraphUrl();

    private void Submit()
    {
        // Null and empty text both end in the toast, and the page stays open for another try.
        if (answer.Text is { Length: > 0 } text)
        {
            // Switched off before the request, so that a second tap can't send the answer again.
            // Nothing switches it back on, because GetVerificationCode closes the page.
            submit.IsTouchable = false;
            BindingFunction.GetVerificationCode(text);
        }
        else
        {
            HttpTool.ToastMsg("请输入图中的字符");
        }
    }
}

using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The captcha of a form; a tap on it asks for another one.</summary>
internal static class CaptchaPicture
{
    /// <summary>A blank place wouldn't say why the form can't go on.</summary>
    public static void TellIfMissing(UiLoader picture) => picture.OnLoaded.Add(() =>
    {
        if (picture.SourceWidth <= 1)
        {
            HttpTool.ToastMsg("图形验证码没有加载出来，请点击图片重试");
        }
    });
}

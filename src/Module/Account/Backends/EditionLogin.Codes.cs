namespace Kelto.Module;

public abstract partial class EditionLogin
{
    public void GetMessageCode(string? phoneNumber, Action? complete)
    {
        if (LoginFormChecker.CheckAccount(phoneNumber))
        {
            SendCode(phoneNumber, HttpUtility.AppendParams(Addresses.GetPhoneCodeUrl, ("tellAndEmail", phoneNumber)), complete);
        }
    }

    public string GetGraphCaptchaUrl(string uuid) =>
        HttpUtility.AppendParams(HttpTool.GetUrlByType(Addresses.GetGarphCodeUrl, UrlType.JiePou), ("uuid", uuid));

    public void GetMessageCodeWithCaptcha(string? uuid, string? phoneNum, string code, Action? complete)
    {
        if (string.IsNullOrEmpty(uuid))
        {
            kelto_log.error_log("图形验证码的uuid为空，请先获取图形验证码");
            return;
        }

        SendCode(
            phoneNum,
            HttpUtility.AppendParams(
                Addresses.GetPhoneCodeWithGarphUrl,
                [("tellAndEmail", phoneNum), ("uuid", uuid), ("captchaCode", code), .. CaptchaExtras]),
            complete);
    }

    private protected virtual (string, string?)[] CaptchaExtras => [];

    /// <summary>The sample server sends no messages; its answer brings the code instead.</summary>
    private static void SendCode(string? number, string address, Action? complete) => FormWait.Send(
        "code for " + number,
        (done, failed) => HttpTool.HttpGetWithoutToken(address, done, failed),
        text =>
        {
            string sample = Json.Read(text).TextOf("sampleCode");
            HttpTool.ToastMsg("验证码发送成功" + (sample.Length > 0 ? "：" + sample : ""));
            complete?.Invoke();
        },
        error => HttpTool.ToastMsg("验证码发送失败：" + SessionEnd.Reason(error)));
}

using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Codes by message, and the picture that has to be read first.</summary>
internal static class CodeEndpoints
{
    public static void Map(WebApplication app, Sample sample)
    {
        app.MapGet("/appCaptcha", () => Results.File(Path.GetFullPath(Path.Combine(sample.Served, "account/captcha.png")), "image/png"));
        app.OnGet("/v1/app/member/getCodeCheck", Send);
        foreach (string path in new[]
        {
            "/v1/app/sms/getMessageCodeWithCaptcha",
            "/v1/app/member/getCodeAndCheckCapt",
            "/v2/app/pewa/personalCenter/getCodeAndCheckCapt",
        })
        {
            app.OnGet(path, ask => string.Equals(ask["captchaCode"], Codes.Captcha, StringComparison.OrdinalIgnoreCase)
                ? Send(ask)
                : Answer.Fail("图形验证码错误"));
        }
    }

    /// <summary>Since nothing arrives on a telephone, the code stands in the answer.</summary>
    private static JsonObject Send(Ask ask) =>
        ask["tellAndEmail"].Length == 0 ? Answer.Fail("请输入手机号或邮箱号") : Answer.Ok(new { sampleCode = Codes.Sms });
}

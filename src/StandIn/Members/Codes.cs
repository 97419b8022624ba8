namespace Kelto.StandIn;

/// <summary>No message is sent from here, so both codes are always the same.</summary>
internal static class Codes
{
    public const string Sms = "123456";
    public const string Captcha = "7K4M";
    public const string Wrong = "验证码错误";

    public static bool IsRight(Ask ask) => ask["code"] == Sms;
}

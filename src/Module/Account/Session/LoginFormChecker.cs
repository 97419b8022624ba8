using System.Text.RegularExpressions;

namespace Kelto.Module;

/// <summary>Checks what a form holds before anything is sent; a failed check shows its own toast.</summary>
public static partial class LoginFormChecker
{
    public static bool CheckPhoneNumber(string? phoneNumber)
    {
        const string message = "手机号格式不对，请重新输入！";
        if (phoneNumber is not null && (phoneNumber.Length == 11 || Telephone().IsMatch(phoneNumber)))
        {
            return true;
        }

        kelto_log.error_log(message);
        HttpTool.ToastMsg(message);
        return false;
    }

    /// <summary>For pages that also offer an e-mail address.</summary>
    public static bool CheckAccount(string? account) =>
        (account is not null && Mail().IsMatch(account)) || CheckPhoneNumber(account);

    public static bool CheckVerificationCode(string? verificationCode) => verificationCode?.Length == 6 || Refuse("验证码错误");

    /// <summary>One rule wherever a password is set or used, so that what was set also logs in.</summary>
    public static bool CheckPassword(string? password) =>
        (password is not null && Password().IsMatch(password)) || Refuse("请输入6-20个字母或数字的密码");

    private static bool Refuse(string message)
    {
        HttpTool.ToastMsg(message);
        return false;
    }

    [GeneratedRegex(@"^0{0,1}(13[4-9]|15[7-9]|15[0-2]|18[7-8])[0-9]{8}$")]
    private static partial Regex Telephone();

    [GeneratedRegex(@"^[^@\s]+@[^@\s]+\.[^@\s]+$")]
    private static partial Regex Mail();

    [GeneratedRegex(@"^[0-9a-zA-Z)]{6,20}$")]
    private static partial Regex Password();
}

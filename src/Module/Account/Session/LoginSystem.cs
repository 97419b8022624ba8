using System.Security.Cryptography;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The one entry for everything about accounts. It remembers the number and the captcha of the running form and
/// hands each action to the edition's back-end.
/// </summary>
public sealed class LoginSystem : SingletonSystem<LoginSystem>
{
    private string? _uuid;
    private string? _phoneNum;
    private ILoginInterface _login = new HevolanLoginImpl();

    /// <summary>The person's id at the social network, from the last login there.</summary>
    public static string Unionid
    {
        get => World.Current.Settings.GetText("unionid");
        set => World.Current.Settings.Set("unionid", value);
    }

    /// <summary>The edition's back-end.</summary>
    public ILoginInterface Backend { get => _login; set => _login = value; }

    public void Register(string code, string password, Action? success) =>
        _login.Register(_uuid, _phoneNum, code, password, AfterCaptcha(success));

    public void LoginByTourist(Action? success, Action? failed = null) => _login.LoginByTourist(success, failed);

    public void LoginByPassword(string account, string password, Action? success, Action? error = null) =>
        _login.LoginByPassword(account, password, success, error);

    public void LoginByVerificationCode(string account, string code, Action? success, Action? error = null) =>
        _login.LoginByVerificationCode(account, code, success, error);

    /// <summary>False, after a toast, for a number that can't be right.</summary>
    public bool SetPhoneNum(string? phoneNumber)
    {
        if (!LoginFormChecker.CheckPhoneNumber(phoneNumber))
        {
            return false;
        }

        _phoneNum = phoneNumber;
        return true;
    }

    /// <summary>Takes e-mail addresses as well.</summary>
    public bool SetPhoneNumNoCheckNumber(string? phoneNumber)
    {
        if (string.IsNullOrWhiteSpace(phoneNumber))
        {
            HttpTool.ToastMsg("请输入手机号或邮箱号");
            return false;
        }

        _phoneNum = phoneNumber;
        return true;
    }

    public void GetMessageCode(Action? complete) => _login.GetMessageCode(_phoneNum, complete);

    /// <summary>The address of a new captcha picture; the earlier picture counts no longer.</summary>
    public string GetGraphCaptchaUrl() => _login.GetGraphCaptchaUrl(_uuid = RandomNumberGenerator.GetHexString(32, lowercase: true));

    public void GetMessageCodeWithCaptcha(string code, Action? complete) =>
        _login.GetMessageCodeWithCaptcha(_uuid, _phoneNum, code, AfterCaptcha(complete));

    public void Logout() => _login.Logout();

    public void RemoveAccount(bool force, Action? success) => _login.RemoveAccount(force, success);

    public void ChangePassword(string tell, string password, string code) => _login.ChangePassword(tell, password, code);

    public void ChangePhoneNumber(string oldTel, string newTel, string code, Action? onsuccess) =>
        _login.ChangePhoneNumber(oldTel, newTel, code, onsuccess);

    /// <summary>Without an answer of the server neither callback but the third runs.</summary>
    public void CheckBindingPhone(Action? success, Action? failed, Action? unknown = null) =>
        _login.CheckBindingPhone(success, failed, unknown);

    public void BindingPhone(string tell, string password, string code, Action? success) =>
        _login.BindingPhoneNumber(Unionid, tell, password, code, success);

    public void WechatSignIn(string? wechatResult, Action<bool>? success) => _login.WechatSignIn(wechatResult, success);

    public void WechatSignUp(string? wechatResult, Action? success) => _login.WechatSignUp(wechatResult, success);

    public void YijianLogin(string token, Action? success) => _login.YijianLogin(token, success);

    /// <summary>The captcha that went with a request is used up; one that was shown meanwhile still counts.</summary>
    private Action AfterCaptcha(Action? then)
    {
        string? used = _uuid;
        return () =>
        {
            then?.Invoke();
            _uuid = _uuid == used ? null : _uuid;
        };
    }
}

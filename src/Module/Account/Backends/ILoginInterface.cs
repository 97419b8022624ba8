namespace Kelto.Module;

/// <summary>
/// What an edition's server offers for accounts. A success callback runs after the server has agreed and, for
/// logins, after the session has changed; failures are shown to the user.
/// </summary>
public interface ILoginInterface
{
    void Register(string? uuid, string? phoneNum, string code, string password, Action? success);

    void LoginByTourist(Action? success, Action? failed);

    void LoginByPassword(string account, string password, Action? success, Action? error);

    void LoginByVerificationCode(string account, string code, Action? success, Action? error);

    void GetMessageCode(string? phoneNumber, Action? complete);

    string GetGraphCaptchaUrl(string uuid);

    void GetMessageCodeWithCaptcha(string? uuid, string? phoneNum, string code, Action? complete);

    void ChangePassword(string tell, string password, string code);

    void ChangePhoneNumber(string oldTel, string newTel, string code, Action? onsuccess);

    void Logout();

    void RemoveAccount(bool force, Action? success);

    void CheckBindingPhone(Action? success, Action? failed, Action? unknown);

    void BindingPhoneNumber(string unionid, string tell, string password, string code, Action? success);

    void WechatSignIn(string? wechatResult, Action<bool>? success);

    void WechatSignUp(string? wechatResult, Action? success);

    void YijianLogin(string token, Action? success);
}

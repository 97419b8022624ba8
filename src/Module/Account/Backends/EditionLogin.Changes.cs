using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Changes of an existing account, and its end.</summary>
public abstract partial class EditionLogin
{
    private const int AsksFirst = 100401;

    public void ChangePassword(string tell, string password, string code)
    {
        if (!LoginFormChecker.CheckPassword(password))
        {
            return;
        }

        HttpTool.HttpPostWithHeaderToken(
            Addresses.ForgetPassword,
            _ =>
            {
                HttpTool.ToastMsg("密码修改成功!");
                PasswordChanged();
            },
            error => kelto_log.error_log("修改密码失败 " + error),
            new Dictionary<string, string>
            {
                ["tellAndEmail"] = tell, ["password"] = password, ["passwordConfirm"] = password, ["code"] = code,
            });
    }

    public virtual void ChangePhoneNumber(string oldTel, string newTel, string code, Action? onsuccess) =>
        HttpTool.HttpPostWithHeaderToken(
            HttpUtility.AppendParams(Addresses.ChangePhone, ("oldTell", oldTel), ("newTell", newTel), ("code", code)),
            _ => PhoneChanged(onsuccess),
            error => HttpTool.ToastMsg("更换手机号失败:" + SessionEnd.Reason(error)));

    /// <summary>The server may ask first; the user's yes repeats the request with force.</summary>
    public void RemoveAccount(bool force, Action? success) => Tick.StartRoutineInvoke(HttpTool.HttpGet(
        HttpUtility.AppendParams(Addresses.Revoke, ("business", NetInterface.business), ("force", force.ToString())),
        text =>
        {
            if (UserSystem.Of(Read(text), "code") == "0")
            {
                kelto_log.kelto_write_log("注销账号成功");
                UserSystem.Instance.Clear();
                success?.Invoke();
                return;
            }

            AccountDialogs.ConfirmDeletion(UserSystem.Of(Read(text), "msg"), () => RemoveAccount(true, success));
        },
        error =>
        {
            kelto_log.error_log("注销账号失败 " + error);
            SessionEnd.Tell(error);
        },
        TokenLocation.Header,
        UrlType.JiePou,
        null,
        AsksFirst));

    private protected virtual void PasswordChanged()
    {
    }

    /// <summary>The session's record must follow before the page shows it.</summary>
    private protected static void PhoneChanged(Action? onsuccess)
    {
        HttpTool.ToastMsg("更换手机号成功!");
        UserSystem.Instance.GetMemberInfo(onsuccess, onsuccess);
    }
}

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

        var form = new Dictionary<string, string>
        {
            ["tellAndEmail"] = tell, ["password"] = password, ["passwordConfirm"] = password, ["code"] = code,
        };
        FormWait.Send(
            "password",
            (done, failed) => HttpTool.HttpPostWithHeaderToken(Addresses.ForgetPasswordUrl, done, failed, form),
            _ =>
            {
                HttpTool.ToastMsg("密码修改成功!");
                PasswordChanged();
            },
            error =>
            {
                kelto_log.error_log("修改密码失败 " + error);
                SessionEnd.Tell(error);
            });
    }

    public void ChangePhoneNumber(string oldTel, string newTel, string code, Action? onsuccess) => FormWait.Send(
        "number",
        (done, failed) => SendNewPhone(oldTel, newTel, code, done, failed),
        _ =>
        {
            HttpTool.ToastMsg("更换手机号成功!");
            UserSystem.Instance.GetMemberInfo(onsuccess, onsuccess); // the record must follow before the page shows it
        },
        error => HttpTool.ToastMsg("更换手机号失败:" + SessionEnd.Reason(error)));

    /// <summary>The server may ask first; the user's yes repeats the request with force.</summary>
    public void RemoveAccount(bool force, Action? success)
    {
        string member = "";
        DateTime end = default;
        FormWait.Send(
            "end",
            (done, failed) =>
            {
                (member, end) = (HttpHelper.getMbId(), DateTime.UtcNow);
                Tick.StartRoutineInvoke(HttpTool.HttpGet(
                    HttpUtility.AppendParams(Addresses.RevokeMember, ("business", NetInterface.business), ("force", force.ToString())),
                    done, failed, TokenLocation.Header, UrlType.JiePou, null, AsksFirst));
            },
            text =>
            {
                bool isStillIn = member == HttpHelper.getMbId(); // else somebody else uses the program by now
                if (Json.Read(text).TextOf("code") == "0")
                {
                    kelto_log.kelto_write_log("注销账号成功");
                    Guard.Run(this, () => OwnParts.Remove(member, end));
                    if (isStillIn)
                    {
                        UserSystem.Instance.Clear();
                        success?.Invoke();
                    }
                }
                else if (isStillIn)
                {
                    AccountDialogs.ConfirmDeletion(Json.Read(text).TextOf("msg"), () => RemoveAccount(true, success));
                }
            },
            error =>
            {
                kelto_log.error_log("注销账号失败 " + error);
                SessionEnd.Tell(error);
            });
    }

    private protected virtual void SendNewPhone(string oldTel, string newTel, string code, Action<string> done, Action<string> failed) =>
        HttpTool.HttpPostWithHeaderToken(
            HttpUtility.AppendParams(Addresses.ChangePhoneUrl, ("oldTell", oldTel), ("newTell", newTel), ("code", code)), done, failed);

    private protected virtual void PasswordChanged()
    {
    }
}

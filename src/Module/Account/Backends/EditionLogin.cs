using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The account actions as all editions' servers take them; an edition changes only what it does differently.</summary>
public abstract partial class EditionLogin : ILoginInterface
{
    private protected EditionLogin(IAccountUrls addresses) => Addresses = addresses;

    private protected IAccountUrls Addresses { get; }

    /// <summary>What the edition's server wants to know at a registration or login, in its order.</summary>
    private protected abstract string[] FormKeys { get; }

    public void Register(string? uuid, string? phoneNum, string code, string password, Action? success)
    {
        if (string.IsNullOrEmpty(code))
        {
            HttpTool.ToastMsg("请获取验证码");
        }
        else if (LoginFormChecker.CheckPassword(password))
        {
            FormWait.Send(
                "register",
                (done, failed) => HttpTool.HttpPostWithoutToken(Addresses.RegisterUrl, done, failed, getFrom(phoneNum, password, code)),
                text =>
                {
                    HttpTool.ToastMsg("注册成功");
                    Enter(text, success, null);
                },
                error => HttpTool.ToastMsg("注册失败：" + SessionEnd.Reason(error)));
        }
    }

    /// <summary>Whoever has signed in before the answer comes stays signed in.</summary>
    public void LoginByTourist(Action? success, Action? failed)
    {
        string session = UserSystem.Instance.Token;
        HttpTool.HttpPostWithHeaderToken(
            Addresses.TouristLoginUrl,
            text =>
            {
                if (session == UserSystem.Instance.Token)
                {
                    Enter(text, success, failed);
                }
                else
                {
                    failed?.Invoke();
                }
            },
            error => Refuse(error, failed),
            getFrom(null, null, null));
    }

    public void LoginByPassword(string account, string password, Action? success, Action? error)
    {
        if (LoginFormChecker.CheckPassword(password))
        {
            FormWait.Send(
                "login",
                (done, failed) => HttpTool.HttpPostWithoutToken(Addresses.PasswordLoginUrl, done, failed, getFrom(account, password, "")),
                text => Enter(text, success, error),
                message => Refuse(message, error));
        }
    }

    public void LoginByVerificationCode(string account, string code, Action? success, Action? error)
    {
        if (LoginFormChecker.CheckAccount(account) && LoginFormChecker.CheckVerificationCode(code))
        {
            FormWait.Send(
                "login",
                (done, failed) => SendCodeLogin(getFrom(account, "", code), done, failed),
                text => Enter(text, success, error),
                message => Refuse(message, error));
        }
    }

    public void Logout() => UserSystem.Instance.Clear();

    /// <summary>A guest has none of the three.</summary>
    private protected Dictionary<string, string> getFrom(string? UserName, string? UserPassword, string? UserCodePassword) =>
        FormKeys.ToDictionary(key => key, key => key switch
        {
            "tellAndEmail" => UserName!,
            "password" or "passwordConfirm" => UserPassword!,
            "code" => UserCodePassword!,
            _ => DeviceIdentity.Of(key),
        });

    private protected virtual void SendCodeLogin(Dictionary<string, string> form, Action<string> done, Action<string> failed) =>
        HttpTool.HttpGetWithoutToken(HttpUtility.AppendParams(Addresses.CodeLoginUrl, form), done, failed);

    /// <summary>What an edition does after the session has changed.</summary>
    private protected virtual void Entered()
    {
    }

    /// <summary>Takes over the session of an answer; an unreadable one is a failure.</summary>
    private protected void Enter(string answer, Action? success, Action? failed, string unionid = "")
    {
        JsonNode? reply = Json.Read(answer);
        if (reply?["member"] is not JsonObject member || reply.TextOf("token").Length == 0)
        {
            Refuse(HttpTool.NetInterFaceErrorMsg, failed);
            return;
        }

        string? guest = UserSystem.Instance.IsTourists ? HttpHelper.getMbId() : null;
        UserSystem.Instance.Begin(reply.TextOf("token"), (JsonObject)member.DeepClone(), unionid);
        LoginOver.GiveGuestsPages();
        if (guest is not null)
        {
            Guard.Run(this, () => OwnParts.TakeOver(guest)); // whoever signs in gets in, whatever becomes of it
        }

        Entered();
        success?.Invoke();
    }

    /// <summary>Shows why; whoever is signed in stays so.</summary>
    private protected static void Refuse(string error, Action? failed)
    {
        HttpTool.ToastMsg(Json.Read(error).TextOf("msg") is { Length: > 0 } message ? message : SessionEnd.Reason(error));
        failed?.Invoke();
    }
}

using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The account actions as all editions' servers take them; an edition changes only what it does differently.</summary>
public abstract partial class EditionLogin : ILoginInterface
{
    private protected EditionLogin(AccountAddresses addresses) => Addresses = addresses;

    private protected AccountAddresses Addresses { get; }

    public void Register(string? uuid, string? phoneNum, string code, string password, Action? success)
    {
        if (string.IsNullOrEmpty(code))
        {
            HttpTool.ToastMsg("请获取验证码");
        }
        else if (LoginFormChecker.CheckPassword(password))
        {
            FormWait.Send(
                (done, failed) => HttpTool.HttpPostWithoutToken(Addresses.Register, done, failed, getFrom(phoneNum, password, code)),
                text =>
                {
                    HttpTool.ToastMsg("注册成功");
                    Enter(text, success, null);
                },
                error => HttpTool.ToastMsg("注册失败：" + error));
        }
    }

    public void LoginByTourist(Action? success, Action? failed) => HttpTool.HttpPostWithHeaderToken(
        Addresses.Tourist, text => Enter(text, success, failed), error => Refuse(error, failed), getFrom(null, null, null));

    public void LoginByPassword(string account, string password, Action? success, Action? error)
    {
        if (LoginFormChecker.CheckPassword(password))
        {
            FormWait.Send(
                (done, failed) => HttpTool.HttpPostWithoutToken(Addresses.Password, done, failed, getFrom(account, password, "")),
                text => Enter(text, success, error),
                message => Refuse(message, error));
        }
    }

    public void LoginByVerificationCode(string account, string code, Action? success, Action? error)
    {
        if (LoginFormChecker.CheckAccount(account) && LoginFormChecker.CheckVerificationCode(code))
        {
            FormWait.Send(
                (done, failed) => SendCodeLogin(getFrom(account, "", code), done, failed),
                text => Enter(text, success, error),
                message => Refuse(message, error));
        }
    }

    public void Logout() => UserSystem.Instance.Clear();

    /// <summary>The values of a registration or login, in the order of the edition's server.</summary>
    private protected abstract Dictionary<string, string> getFrom(string? UserName, string? UserPassword, string? UserCodePassword);

    private protected virtual void SendCodeLogin(Dictionary<string, string> form, Action<string> done, Action<string> failed) =>
        HttpTool.HttpPostWithoutToken(Addresses.Code, done, failed, form);

    /// <summary>What an edition does after the session has changed.</summary>
    private protected virtual void Entered()
    {
    }

    /// <summary>Takes over the session of an answer; an unreadable one is a failure.</summary>
    private protected void Enter(string answer, Action? success, Action? failed)
    {
        JsonNode? reply = Read(answer);
        if (reply?["member"] is not JsonObject member || UserSystem.Of(reply, "token").Length == 0)
        {
            Refuse(HttpTool.NetInterFaceErrorMsg, failed);
            return;
        }

        UserSystem.Instance.Token = UserSystem.Of(reply, "token");
        UserSystem.Instance.MemberInfo = member.DeepClone();
        Entered();
        success?.Invoke();
    }

    /// <summary>Shows why; whoever is signed in stays so.</summary>
    private protected static void Refuse(string error, Action? failed)
    {
        HttpTool.ToastMsg(UserSystem.Of(Read(error), "msg") is { Length: > 0 } message ? message : error);
        failed?.Invoke();
    }

    private protected static JsonNode? Read(string text)
    {
        try
        {
            return JsonNode.Parse(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

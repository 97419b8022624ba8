using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Logins through a social network or the telephone's carrier, and the binding of a number to them.</summary>
public abstract partial class EditionLogin
{
    public void CheckBindingPhone(Action? success, Action? failed, Action? unknown)
    {
        if (Addresses.CheckBindingPhone is { } address)
        {
            HttpTool.HttpGetWithUrlToken(
                address,
                text => (Json.Read(text).TextOf("result") == "yes" ? success : failed)?.Invoke(),
                _ => unknown?.Invoke());
        }
        else
        {
            unknown?.Invoke();
        }
    }

    public void BindingPhoneNumber(string unionid, string tell, string password, string code, Action? success)
    {
        if (Addresses.BindingPhone is { } address && LoginFormChecker.CheckPassword(password))
        {
            string asked = HttpUtility.AppendParams(
                address, ("tell", tell), ("password", password), ("code", code), ("unionid", unionid));
            FormWait.Send(
                "binding",
                (done, failed) => HttpTool.HttpPostWithHeaderToken(asked, done, failed, "{}"),
                _ =>
                {
                    HttpTool.ToastMsg(LoginOver.LeadsBack ? "绑定成功" : "绑定成功! 正在跳转首页..");
                    UserSystem.Instance.GetMemberInfo(success, success);
                },
                SessionEnd.Tell);
        }
    }

    public void WechatSignIn(string? wechatResult, Action<bool>? success)
    {
        if (wechatResult is null || Addresses.IsFristWechatLogin is not { } address)
        {
            return;
        }

        string unionid = Json.Read(wechatResult).TextOf("unionid");
        HttpTool.HttpGetWithUrlToken(
            HttpUtility.AppendParams(address, ("unionid", unionid), ("business", NetInterface.business)),
            text =>
            {
                if (Json.Read(text)?["mbId"] is JsonValue id && id.TryGetValue(out int number) && number == 0)
                {
                    success?.Invoke(false);
                    return;
                }

                Enter(text, () => success?.Invoke(true), null, unionid);
            },
            SessionEnd.Tell);
    }

    public void WechatSignUp(string? wechatResult, Action? success)
    {
        if (wechatResult is null || Addresses.WechatLogin is not { } address)
        {
            return;
        }

        JsonNode? person = Json.Read(wechatResult);
        Dictionary<string, string> form = new[] { "openid", "unionid", "nickname", "province", "headimgurl", "sex" }
            .ToDictionary(key => key == "nickname" ? "nikename" : key, key => person?[key]?.ToString()!);
        form["mbIdentity"] = "";
        AddDevice(form, "mbRegSource", "plat", "deviceId", "devicePlat", "brand", "model");
        HttpTool.HttpPostWithoutToken(address, text => Enter(text, success, null, person.TextOf("unionid")), SessionEnd.Tell, form);
    }

    public void YijianLogin(string token, Action? success)
    {
        if (Addresses.YijianLogin is not { } address)
        {
            return;
        }

        var form = new Dictionary<string, string> { ["token"] = token, ["verifyId"] = "" };
        AddDevice(form, "mbRegSource", "business", "deviceId", "plat", "brand", "model", "devicePlat");
        HttpTool.HttpPostWithoutToken(address, text => Enter(text, success, null), SessionEnd.Tell, form, YijianHeaders);
    }

    private protected virtual Dictionary<string, string>? YijianHeaders => null;

    private static void AddDevice(Dictionary<string, string> form, params string[] keys)
    {
        foreach (string key in keys)
        {
            form[key] = DeviceIdentity.Of(key);
        }
    }
}

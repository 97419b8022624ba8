using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Knows who uses the program: the session's token and the member record as the server sent it. Both are kept in
/// the settings, a file that only its owner can read, so the next start goes on with the session.
/// </summary>
public sealed partial class UserSystem : SingletonSystem<UserSystem>
{
    private string _token = "";
    private JsonNode? _member;

    /// <summary>After each new member record.</summary>
    public event Action? OnUpdateMemberInfoEvent;

    /// <summary>Whether the privacy agreement has been accepted.</summary>
    public static bool GlobalAgree
    {
        get => Saved.GetInt("Agree") == 1;
        set => Saved.Set("Agree", value ? 1 : 0);
    }

    public string Token
    {
        get => _token;
        set
        {
            _token = value;
            Saved.Set("token", value);
        }
    }

    public JsonNode? MemberInfo
    {
        get => _member;
        set
        {
            _member = value;
            Saved.Set("member", value?.ToJsonString() ?? "");
            Saved.Set("mbId", value is null ? "" : value.TextOf("mbId"));
            if (value is not null)
            {
                FollowMember();
            }
        }
    }

    /// <summary>The identities of the last fetch.</summary>
    public JsonArray? ALLIdentityList { get; private set; }

    /// <summary>A guest, or nobody yet.</summary>
    public bool IsTourists => _member is null || _member.TextOf("isYouke") == "yes";

    /// <summary>Whose pages those are that open now: a member's id, and the same for all guests of this device.</summary>
    public string Owner => IsTourists ? "" : Member("mbId");

    /// <summary>A member who hasn't chosen an identity yet.</summary>
    public bool IsNewAccount { get; set; }

    private static Settings Saved => World.Current.Settings;

    /// <summary>A value of the member record as text; empty when it is missing.</summary>
    public string Member(string key) => _member.TextOf(key);

    /// <summary>Goes on with the saved session.</summary>
    public void Init()
    {
        _token = Saved.GetText("token");
        string saved = Saved.GetText("member");
        _member = Json.Read(saved) as JsonObject;
        if (_member is null && saved.Length > 0)
        {
            kelto_log.error_log("The saved member can't be read.");
        }

        if (_member is not null)
        {
            FollowMember();
        }
        else
        {
            SetState(UserState.UserStatusOffline);
        }
    }

    /// <summary>Ends the session on this device.</summary>
    public void Clear()
    {
        Forget();
        Token = "";
        MemberInfo = null;
        IsNewAccount = false;
        SetState(UserState.UserStatusOffline);
    }

    /// <summary>Takes over a session; a person who came through the social network brings the id there.</summary>
    public void Begin(string token, JsonObject member, string unionid = "")
    {
        Forget();
        LoginSystem.Unionid = unionid;
        Token = token;
        MemberInfo = member;
    }

    /// <summary>Steps of booleans; the last one tells whether the session goes on. Only the server can end it.</summary>
    public IEnumerator CheckToken()
    {
        if (string.IsNullOrEmpty(_token))
        {
            yield return false;
            yield break;
        }

        bool? isValid = null;
        HttpTool.HttpGetWithHeaderToken(
            NewNetInterface.HEVO.CheckUserToken,
            text => isValid = !IsExpired(text),
            error => isValid = !SessionEnd.Is(error)); // an unreachable server says nothing about the session
        while (isValid is null)
        {
            yield return false;
        }

        yield return isValid.Value;
    }

    private static bool IsExpired(string answer)
    {
        string state = Json.Read(answer).TextOf("state");
        return state.Length > 0 && !state.Equals("false", StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Nothing of a person may be there for the next one.</summary>
    private static void Forget()
    {
        LoginSystem.Unionid = "";
        MessageCenterDefined.Instance.Forget();
    }

    private static void SetState(UserState state) => UserStateS.instance.userState = state;

    private void FollowMember()
    {
        SetState(IsTourists ? UserState.UserStatusTourist : UserState.UserStatusNormal);
        IsNewAccount = !IsTourists && Member("mbIdentity").Length == 0;
    }
}

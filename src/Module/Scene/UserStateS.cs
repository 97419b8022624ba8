using Kelto.Engine;

namespace Kelto.Module;

public enum UserState
{
    UserStatusOffline = -1,

    /// <summary>Signed in as a guest.</summary>
    UserStatusTourist,
    UserStatusNormal,
}

/// <summary>Tells whether the user is signed in; the account service keeps it true. Until it has spoken every feature is open.</summary>
public sealed class UserStateS : Component
{
    public static UserStateS instance => ScenePlaced.Of<UserStateS>();

    public UserState userState { get; set; } = UserState.UserStatusNormal;

    /// <summary>Whether a feature for such users is open now.</summary>
    public bool GetState(UserState required)
    {
        if (userState == UserState.UserStatusTourist)
        {
            ToastManager.GetInstance()?.CreatToast("当前为游客模式", 0.8f);
        }

        return userState >= required;
    }

    public bool GetState(int required) => GetState((UserState)required);
}

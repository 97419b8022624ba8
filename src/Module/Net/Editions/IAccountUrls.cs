namespace Kelto.Module;

/// <summary>Where an edition's server takes each account action; none for what it doesn't offer.</summary>
public interface IAccountUrls
{
    string RegisterUrl { get; }

    string TouristLoginUrl { get; }

    string PasswordLoginUrl { get; }

    string CodeLoginUrl { get; }

    string GetPhoneCodeUrl { get; }

    string GetGarphCodeUrl { get; }

    string GetPhoneCodeWithGarphUrl { get; }

    string ForgetPasswordUrl { get; }

    string ChangePhoneUrl { get; }

    string RevokeMember { get; }

    string? CheckBindingPhone => null;

    string? BindingPhone => null;

    string? IsFristWechatLogin => null;

    string? WechatLogin => null;

    string? YijianLogin => null;
}

/*
 * Holds the addresses that a login implementation such as CorvalisLoginImpl hands to its
 * EditionLogin base. The compiler demands the required ones from whoever creates the record.
 */
namespace Kelto.Module;

/// <summary>Where an edition's server takes each account action; none for what it doesn't offer.</summary>
internal sealed record AccountAddresses
{
    public required string Register { get; init; }

    public required string Tourist { get; init; }

    public required string Password { get; init; }

    public required string Code { get; init; }

    public required string PhoneCode { get; init; }

    public required string Captcha { get; init; }

    public required string PhoneCodeWithCaptcha { get; init; }

    public required string ForgetPassword { get; init; }

    public required string ChangePhone { get; init; }

    public required string Revoke { get; init; }

    /// <summary>
    /// From here on an address may be null, which means that the edition doesn't offer the action;
    /// check before use.
    /// </summary>
    public string? CheckBinding { get; init; }

    public string? Binding { get; init; }

    public string? IsFirstWechat { get; init; }

    public string? WechatLogin { get; init; }

    public string? Yijian { get; init; }
}

/*
 * Gives requests their version, edition and application name, and hands out the address objects of
 * the editions. It keeps no state: edition and language come from NetInterface, versions from
 * AppVersionChoice.
 */
namespace Kelto.Module;

/// <summary>Version and edition values of requests, and the addresses of each edition.</summary>
public static class NewNetInterface
{
    public static string? RnAppVersion
    {
        get => AppVersionChoice.Current.RnAppVersion;
        set => AppVersionChoice.Current.RnAppVersion = value;
    }

    public static string business => NetInterface.business;

    public static string ApiLanguage => NetInterface.ApiLanguage;

    public static string DotAppVersion => AppVersionChoice.Current.Dotted;

    /// <summary>
    /// The digits without dots, as text; NetInterface.AppVersion parses the same value into a
    /// number.
    /// </summary>
    public static string RealAppVersion => AppVersionChoice.Current.Plain;

    public static string AppVersion => AppVersionChoice.Current.Plain;

    /// <summary>
    /// Strips platform and region marks: "Atlas PC版(国际版)" becomes "Atlas ". Without application
    /// info it is empty.
    /// </summary>
    public static string AppName => (InitConfigHandler._currAppInfo?.AppName ?? "")
        .Replace("PC版", "").Replace("(国际版)", "").Replace("(国内版)", "");

    /// <summary>
    /// Each read makes a new object, as with the editions below, so don't compare them by
    /// reference.
    /// </summary>
    public static CommonUrl Common => new();

    public static TarvonicUrl Tarvonic => new();

    public static CorvalisUrl Corvalis => new();

    public static PewaInlandUrl PewaInland => new();

    public static HevolanUrl HEVO => new();

    public static string GetSoftwareVersion() => AppVersionChoice.Current.Plain;

    public static string GetSearchVersion() => AppVersionChoice.Current.Plain;
}

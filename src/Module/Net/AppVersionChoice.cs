using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The version that requests state: the host's when it has sent one, else the build's own.</summary>
internal sealed class AppVersionChoice
{
    public static AppVersionChoice Current => World.Current.Single<AppVersionChoice>();

    public string? RnAppVersion { get; set; }

    public string Dotted
    {
        get
        {
            string own = InitConfigHandler._currAppInfo?.AppVersion ?? "";
            if (RnAppVersion is null)
            {
                return own;
            }

            if (RnAppVersion.Trim() != own.Trim())
            {
                HttpTool.ToastMsg($"请检查导出模块的版本：宿主版本{RnAppVersion}，配置版本{own}");
            }

            return RnAppVersion;
        }
    }

    public string Plain => Dotted.Replace(".", "");
}

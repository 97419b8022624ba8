using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Where newer configuration archives come from. Without a check only the installed one is used.</summary>
public static class VersionManager
{
    private sealed class State
    {
        public string CdnUrl { get; set; } = "";

        public bool IsCheckConfig { get; set; }
    }

    public static string cdnUrl
    {
        get => World.Current.Single<State>().CdnUrl;
        set => World.Current.Single<State>().CdnUrl = value;
    }

    public static bool isCheckConfig
    {
        get => World.Current.Single<State>().IsCheckConfig;
        set => World.Current.Single<State>().IsCheckConfig = value;
    }
}

/*
 * Keeps the edition identifier and the build configuration in one State object obtained from the
 * current World, so the static properties follow World.Current instead of holding values in static
 * fields.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Holds the build configuration and the edition identifier.</summary>
public sealed class InitConfigHandler
{
    private sealed class State
    {
        public string CurrApp { get; set; } = EditionIds.Hevo;

        /// <summary>
        /// Null until it is set; setting the identifier doesn't fill it.
        /// </summary>
        public AppInfo? CurrAppInfo { get; set; }
    }

    public static string _currApp
    {
        get => World.Current.Single<State>().CurrApp;
        set => World.Current.Single<State>().CurrApp = value;
    }

    public static AppInfo? _currAppInfo
    {
        get => World.Current.Single<State>().CurrAppInfo;
        set => World.Current.Single<State>().CurrAppInfo = value;
    }
}

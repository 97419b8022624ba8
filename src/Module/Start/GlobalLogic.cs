/*
 * Hands out the three handlers of the start, which are created together in one Steps object and
 * fetched from the current world at each access, so that callers share their state.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The steps of the start, one after the other.</summary>
public static class GlobalLogic
{
    private sealed class Steps
    {
        public LaunchHandler Launch { get; } = new();

        public InitConfigHandler InitConfig { get; } = new();

        public InitSystemHandler InitSystem { get; } = new();
    }

    public static LaunchHandler launch => Kept.Launch;

    public static InitConfigHandler initConfig => Kept.InitConfig;

    public static InitSystemHandler initSystem => Kept.InitSystem;

    private static Steps Kept => World.Current.Single<Steps>();
}

/*
 * Requests the three lists of features and announces when the member's list should be loaded
 * again. Listeners join through SyncUserDefined, and MakeSureRefreshDefine calls them, after a
 * save and when the home returns under another owner. The delegates belong to the current World
 * and not to a static field, so adding, removing and calling meet only while World.Current is the
 * same.
 */
using Kelto.Engine;

namespace Kelto.Module.P_MOLK;

/// <summary>The lists of features on the home: those that the member has chosen, featured ones, new ones.</summary>
public static class UsedDefined
{
    private sealed class Listeners
    {
        public Action? Sync { get; set; }
    }

    /// <summary>The member has saved another choice.</summary>
    public static event Action? SyncUserDefined
    {
        add => World.Current.Single<Listeners>().Sync += value;
        remove => World.Current.Single<Listeners>().Sync -= value;
    }

    private static CorvalisUrl Urls => NewNetInterface.Corvalis;

    /// <summary>
    /// This list depends on the member, so it is requested with a token; the other two go without
    /// one through Request, which adds the business instead.
    /// </summary>
    public static void RequestChangyongData(Action<string> done, Action<string> failed) => HttpTool.HttpGetWithUrlToken(
        HttpUtility.AppendParams(Urls.GetMOLKUserModule, ("appVersion", Urls.appVersion)), done, failed);

    public static void RequestTeseData(Action<string> done, Action<string> failed) => Request(Urls.GetMOLKTsModule, done, failed);

    public static void RequestShangxinData(Action<string> done, Action<string> failed) => Request(Urls.GetMOLKNewModule, done, failed);

    public static void MakeSureRefreshDefine() => Guard.Call(World.Current.Single<Listeners>().Sync);

    private static void Request(string address, Action<string> done, Action<string> failed) => HttpTool.HttpGetWithoutToken(
        HttpUtility.AppendParams(address, ("appVersion", Urls.appVersion), ("business", NetInterface.business)), done, failed);
}

/*
 * Holds the server addresses and the database file name that other code reads through static
 * properties. Init takes both from the app's configuration; RefreshServerHost can later switch the
 * servers alone, leaving DbPath as it is. The addresses themselves come from
 * ServerAddresses.Current.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The chosen set of servers.</summary>
public static class Api
{
    private sealed class State
    {
        public string DbPath { get; set; } = "";

        public string BaseUrlJiePou { get; set; } = "";

        public string BaseUrlSport { get; set; } = "";

        public bool IsTestServer { get; set; }
    }

    /// <summary>
    /// The values belong to the current World and not to static fields, so they are looked up there
    /// at each access.
    /// </summary>
    private static State Kept => World.Current.Single<State>();

    /// <summary>File name of the local content database.</summary>
    public static string DbPath => Kept.DbPath;

    /// <summary>The server of almost everything; ends with a slash.</summary>
    public static string BaseUrlJiePou => Kept.BaseUrlJiePou;

    public static string BaseUrlSport => Kept.BaseUrlSport;

    public static bool IsTestServer => Kept.IsTestServer;

    public static void Init()
    {
        RefreshServerHost(InitConfigHandler._currAppInfo?.serverActive ?? "");
        Kept.DbPath = InitConfigHandler._currAppInfo?.LocalDbPath ?? "";
    }

    /// <summary>Chooses a set of servers by its name; an unknown name changes nothing.</summary>
    public static void RefreshServerHost(string serverActive)
    {
        string configured = InitConfigHandler._currAppInfo?.serverActive ?? "";
        // A difference is only logged; the name passed in still decides which servers are used.
        if (!configured.Contains(serverActive, StringComparison.Ordinal))
        {
            kelto_log.error_log($"The host's server set \"{serverActive}\" differs from the configured \"{configured}\".");
        }

        ServerAddresses servers = ServerAddresses.Current;
        switch (serverActive)
        {
            case "prod":
                Use(servers.ProdJiePou, servers.ProdSport, isTest: false);
                break;
            // Both names lead to the same test servers.
            case "dev" or "test":
                Use(servers.TestJiePou, servers.TestSport, isTest: true);
                break;
            case "internation_test":
                Kept.BaseUrlJiePou = servers.InternationTestJiePou;
                break;
            case "internation_prod":
                Kept.BaseUrlJiePou = servers.InternationProdJiePou;
                break;
        }
    }

    public static string GetPlatform() => "android";

    /// <summary>
    /// Changes the three values together, so that the test flag matches the addresses in use.
    /// </summary>
    private static void Use(string jiePou, string sport, bool isTest)
    {
        Kept.BaseUrlJiePou = jiePou;
        Kept.BaseUrlSport = sport;
        Kept.IsTestServer = isTest;
    }
}

using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Where the servers of this build are, from "AppConfig/Network.json". Addresses end with a slash. The host
/// <see cref="LocalHost"/> stands for the sample server that the program starts itself, whatever its port is.
/// </summary>
public sealed record ServerAddresses
{
    public const string LocalHost = "kelto.localhost";

    private const string Local = $"http://{LocalHost}/";

    public string ProdJiePou { get; init; } = Local;

    public string ProdSport { get; init; } = Local;

    public string TestJiePou { get; init; } = Local;

    public string TestSport { get; init; } = Local;

    public string InternationTestJiePou { get; init; } = Local;

    public string InternationProdJiePou { get; init; } = Local;

    /// <summary>Data files, pictures, sounds and most web pages.</summary>
    public string Content { get; init; } = Local;

    /// <summary>The maker's web site.</summary>
    public string WebSite { get; init; } = Local;

    public string SportWeb { get; init; } = Local;

    /// <summary>The web interface of the social login.</summary>
    public string SocialLogin { get; init; } = Local;

    /// <summary>Gives the bookmarks that members of older editions have left there, for a token; both may be missing.</summary>
    public string Bookmarks { get; init; } = "";

    public string BookmarksToken { get; init; } = "";

    /// <summary>The operator's number in the national register of web sites, and the register; both may be missing.</summary>
    public string FilingNumber { get; init; } = "";

    public string FilingRegister { get; init; } = "";

    /// <summary>Shared with the server, for the form of signed queries; no protection by itself.</summary>
    public string SignKeyPassword { get; init; } = "";

    public string SignIvPassword { get; init; } = "";

    public static ServerAddresses Current => World.Current.Single<Kept>().Value;

    public bool NeedsLocalServer =>
        new[]
        {
            ProdJiePou, ProdSport, TestJiePou, TestSport, InternationTestJiePou, InternationProdJiePou,
            Content, WebSite, SportWeb, SocialLogin,
        }.Any(address =>
            Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Host == LocalHost);

    /// <summary>True for pages and answers that come from a server of this build.</summary>
    public bool IsOurs(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri)
        && new[] { Content, WebSite, SportWeb, Api.BaseUrlJiePou, Api.BaseUrlSport }.Any(own =>
            Uri.TryCreate(own, UriKind.Absolute, out Uri? known)
            && known.Scheme == uri.Scheme && known.Authority == uri.Authority);

    private static ServerAddresses Read(string path)
    {
        try
        {
            return File.Exists(path)
                ? JsonSerializer.Deserialize<ServerAddresses>(File.ReadAllText(path), JsonSerializerOptions.Web) ?? new()
                : new();
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be read, the sample server is used: {failure.Message}");
            return new();
        }
    }

    private sealed class Kept
    {
        public ServerAddresses Value { get; } = Read(World.Current.Folders.InPackage("AppConfig/Network.json"));
    }
}

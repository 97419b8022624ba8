using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Ids and secrets of the login services and of the assistant. They belong to an installation, not to the program: a file
/// "login-keys.json" in the user's data folder holds them. Without it the samples of this build answer.
/// </summary>
public sealed record LoginKeys
{
    public string WxAppId { get; init; } = "";

    public string WxSecret { get; init; } = "";

    public string UmAppKey { get; init; } = "";

    public string UmSecret { get; init; } = "";

    /// <summary>Of the service that answers questions about training.</summary>
    public string ChatKey { get; init; } = "";

    public static LoginKeys Current => World.Current.Single<Kept>().Value;

    private static LoginKeys Read(string path)
    {
        try
        {
            return File.Exists(path)
                ? JsonSerializer.Deserialize<LoginKeys>(File.ReadAllText(path), JsonSerializerOptions.Web) ?? new()
                : new();
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be read: {failure.Message}");
            return new();
        }
    }

    private sealed class Kept
    {
        public LoginKeys Value { get; } = Read(Path.Combine(World.Current.Folders.Writable, "login-keys.json"));
    }
}

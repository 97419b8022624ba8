namespace Kelto.Module;

/// <summary>Tells whether a name from outside may become a file or folder of its own.</summary>
internal static class PlainName
{
    private static readonly char[] forbidden = [.. Path.GetInvalidFileNameChars(), '/', '\\', ':', '*', '?', '"', '<', '>', '|'];

    public static bool Is(string? name) =>
        !string.IsNullOrWhiteSpace(name) && name.IndexOfAny(forbidden) < 0 && name.Trim('.', ' ').Length > 0;

    public static bool IsWebAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? parsed) && parsed.Scheme is "http" or "https";
}

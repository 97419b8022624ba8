using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Many icons of the content server come with the program too. Those take the colours of the page they are on.</summary>
internal static class PackagedIcon
{
    /// <summary>The installed icon for a server's address; the address itself when there is none.</summary>
    public static string Of(string? address)
    {
        string name = Path.GetFileNameWithoutExtension(address ?? "").Replace("_select", "").Replace("xinxi", "info");
        bool isKnown = address?.Contains("/icon/", StringComparison.Ordinal) == true
            && File.Exists(World.Current.Folders.InPackage($"ui/Icons/{name}.svg"));
        return isKnown ? "ui://Icons/" + name : address ?? "";
    }
}

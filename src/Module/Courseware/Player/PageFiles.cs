using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>The files of a page: from the courseware's folder, else from its copy on the content server.</summary>
internal static class PageFiles
{
    /// <summary>The whole path of a file that is there; a name from a courseware never leads out of the page's folder.</summary>
    public static string? Local(int page, string name) =>
        PlainName.Is(name) && Path.Combine(PPTGlobal.PPTPath, Number(page), name) is var path && File.Exists(path) ? path : null;

    public static string? Remote(int page, string name) =>
        PlainName.Is(name) ? $"{PPTGlobal.RemotePPTPath}{Number(page)}/{Uri.EscapeDataString(name)}" : null;

    /// <summary>None when the file is nowhere.</summary>
    public static async Task<byte[]?> Read(int page, string name)
    {
        if (Local(page, name) is { } path)
        {
            return await File.ReadAllBytesAsync(path);
        }

        if (Remote(page, name) is { } address)
        {
            using WebRequest request = WebRequest.Get(address);
            await request.SendAsync();
            if (request.IsOk)
            {
                return request.Bytes;
            }
        }

        kelto_log.error_log($"page {page} has no file '{name}'");
        return null;
    }

    private static string Number(int page) => page.ToString(CultureInfo.InvariantCulture);
}

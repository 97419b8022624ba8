using System.Text.Json.Nodes;
using Microsoft.AspNetCore.StaticFiles;

namespace Kelto.StandIn;

/// <summary>The content server: files with length and byte ranges.</summary>
internal static class ServedFiles
{
    public static void Map(WebApplication app, Sample sample)
    {
        var types = new FileExtensionContentTypeProvider();
        types.Mappings[".keltogif"] = "application/octet-stream";
        app.MapMethods("/{**path}", ["GET", "HEAD"], (HttpContext context, string? path) =>
        {
            if (Find(sample, path ?? "") is { } file)
            {
                string type = types.TryGetContentType(file, out string? known) ? known : "application/octet-stream";
                return Results.File(file, type, enableRangeProcessing: true);
            }

            return Missing(context);
        }).WithMetadata(Doorkeeper.File);
        app.MapFallback(Missing);
    }

    private static IResult Missing(HttpContext context)
    {
        Console.Error.WriteLine($"There is no answer for {context.Request.Method} {context.Request.Path}");
        return Results.Text(
            new JsonObject { ["code"] = 404, ["msg"] = "线上不存在此内容" }.ToJsonString(Answer.Json), "application/json", statusCode: 404);
    }

    private static string? Find(Sample sample, string path) => path.StartsWith("uploads/", StringComparison.Ordinal)
        ? Inside(sample.Uploads, path["uploads/".Length..])
        : Inside(sample.Files, path) ?? Inside(sample.Served, path);

    /// <summary>The file's path; none when there is no such file or the name leads out of the folder.</summary>
    private static string? Inside(string folder, string path)
    {
        if (path.Contains('\0'))
        {
            throw new InvalidDataException("No file has such a name.");
        }

        string root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        string whole = Path.GetFullPath(Path.Combine(root, path));
        return whole.StartsWith(root, StringComparison.Ordinal) && File.Exists(whole) ? whole : null;
    }
}

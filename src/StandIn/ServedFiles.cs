using System.Text.Json.Nodes;
using Microsoft.AspNetCore.StaticFiles;
using SkiaSharp;
using Svg.Skia;

namespace Kelto.StandIn;

/// <summary>The content server: files with length and byte ranges, and pictures that are kept as drawings.</summary>
internal static class ServedFiles
{
    private const int PictureWidth = 720;

    public static void Map(WebApplication app, Sample sample)
    {
        var types = new FileExtensionContentTypeProvider();
        types.Mappings[".keltogif"] = "application/octet-stream";
        var drawn = new DrawnPictures();
        app.MapMethods("/{**path}", ["GET", "HEAD"], async (HttpContext context, string? path) =>
        {
            if (Find(sample, path ?? "") is { } file)
            {
                string type = types.TryGetContentType(file, out string? known) ? known : "application/octet-stream";
                return Results.File(file, type, enableRangeProcessing: true);
            }

            if (Drawing(sample, path ?? "") is { } drawing)
            {
                return Results.Bytes(await drawn.Get(drawing, PictureWidth), "image/png", enableRangeProcessing: true);
            }

            return Missing(context);
        });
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

    private static string? Drawing(Sample sample, string path) =>
        path.EndsWith(".png", StringComparison.Ordinal)
            ? Inside(sample.Files, path[..^4] + ".svg") ?? Inside(sample.Served, path[..^4] + ".svg")
            : null;

    /// <summary>The file's path; none when there is no such file or the name leads out of the folder.</summary>
    private static string? Inside(string folder, string path)
    {
        string root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        string whole = Path.GetFullPath(Path.Combine(root, path));
        return whole.StartsWith(root, StringComparison.Ordinal) && File.Exists(whole) ? whole : null;
    }
}

/// <summary>Turns drawings into pictures, each only once.</summary>
internal sealed class DrawnPictures
{
    private readonly System.Collections.Concurrent.ConcurrentDictionary<string, Lazy<Task<byte[]>>> known = new();

    public Task<byte[]> Get(string drawing, int width) =>
        known.GetOrAdd(drawing, file => new(() => Task.Run(() => Draw(file, width)))).Value;

    private static byte[] Draw(string file, int width)
    {
        using var svg = new SKSvg();
        SKPicture picture = svg.Load(file) ?? throw new InvalidDataException($"{file} is no drawing.");
        float scale = width / picture.CullRect.Width;
        var size = new SKImageInfo(width, (int)MathF.Round(picture.CullRect.Height * scale));
        using SKSurface surface = SKSurface.Create(size);
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(-picture.CullRect.Left, -picture.CullRect.Top);
        surface.Canvas.DrawPicture(picture);
        using SKImage image = surface.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}

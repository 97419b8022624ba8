using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Takes files of users and serves them again under a name of its own.</summary>
internal static class UploadEndpoints
{
    public static void Map(WebApplication app, Sample sample) =>
        app.OnPost("/app/v1/mbFile/upload", ask => Take(sample, ask));

    private static JsonObject Take(Sample sample, Ask ask)
    {
        if (ask.Files.GetFile("file") is not { Length: > 0 } file)
        {
            return Answer.Fail("没有收到文件");
        }

        string ending = new([.. Path.GetExtension(file.FileName).Where(letter => char.IsAsciiLetterOrDigit(letter) || letter == '.')]);
        string name = $"{ask.Number("type")}-{Guid.NewGuid():N}{ending}";
        using (FileStream target = File.Create(Path.Combine(sample.Uploads, name)))
        {
            file.CopyTo(target);
        }

        return Answer.Ok(new { url = Sample.Address("/uploads/" + name) });
    }
}

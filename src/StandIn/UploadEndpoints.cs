/*
 * Stores an uploaded file under the uploads folder, in a subfolder named by the member's number,
 * and answers with its address. Forget deletes that subfolder, so both must build its name alike.
 */
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Takes files of users and serves them again, in a folder for each, under names that nobody can guess.</summary>
internal static class UploadEndpoints
{
    private const int LongestEnding = 20;

    public static void Map(WebApplication app, Sample sample) =>
        app.OnPost("/app/v1/mbFile/upload", ask => Take(sample, ask));

    public static void Forget(Sample sample, int member)
    {
        string folder = Path.Combine(sample.Uploads, $"{member}");
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static JsonObject Take(Sample sample, Ask ask)
    {
        // A missing file and one of zero bytes get the same refusal.
        if (ask.Files.GetFile("file") is not { Length: > 0 } file)
        {
            return Answer.Fail("没有收到文件");
        }

        // Drops all but ASCII letters, digits and dots, so ".j-pg" becomes ".jpg"; the limit then
        // counts the dot too.
        string ending = new([.. Path.GetExtension(file.FileName).Where(letter => char.IsAsciiLetterOrDigit(letter) || letter == '.')]);
        if (ending.Length > LongestEnding)
        {
            throw new InvalidDataException("No kind of file is called like that.");
        }

        // Uploads whose token belongs to no member share one folder, which Forget does not reach
        // by a member's number.
        string owner = sample.Members.OfToken(ask.Token)?.mbId.ToString() ?? "nobody";
        string name = $"{owner}/{ask.Number("type")}-{Guid.NewGuid():N}{ending}";
        Directory.CreateDirectory(Path.Combine(sample.Uploads, owner));
        using (FileStream target = OwnFile.Create(Path.Combine(sample.Uploads, name)))
        {
            file.CopyTo(target);
        }

        return Answer.Ok(new { url = Sample.Address("/uploads/" + name) });
    }
}

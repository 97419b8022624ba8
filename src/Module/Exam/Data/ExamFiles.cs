using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What a file of exercises holds.</summary>
/// <param name="Text">None for a missing file.</param>
/// <param name="Failure">Why it can't be read.</param>
internal readonly record struct ExamFile(string? Text, ExamRoot? Root, string? Failure);

/// <summary>Reads and writes the exercises.</summary>
internal static class ExamFiles
{
    public static Task<ExamFile> Read(string path) => FileQueue.Current.Next(() =>
    {
        string place = OwnParts.PlaceOf(path);
        if (!File.Exists(place))
        {
            return default;
        }

        return KeptFile.TryRead(place, Parse, out ExamFile file) ? file : new ExamFile("", null, "damaged");
    });

    /// <param name="root">Must not change any more.</param>
    public static void Write(string path, ExamRoot? root) => Guard.Follow(nameof(ExamFiles), Write(path, () => ExamJson.Write(root)));

    public static void Write(string path, string text) => Guard.Follow(nameof(ExamFiles), Write(path, () => text));

    /// <summary>A mere look at the exercises leaves files too. What can't be read may hold work.</summary>
    public static bool HasWork(string path) => path.EndsWith(".json", StringComparison.Ordinal)
        && (!KeptFile.TryRead(path, Parse, out ExamFile file) || (ExamDefined.IsBook(path) ? file.Root?.bigList is { Count: > 0 } : file.Root?.HasAnswers == true));

    private static ExamFile Parse(byte[] content)
    {
        string text = Encoding.UTF8.GetString(content);
        return new ExamFile(text, ExamJson.Parse<ExamRoot>(text), null);
    }

    private static async Task Write(string path, Func<string> text)
    {
        try
        {
            await FileQueue.Current.Next(() => KeptFile.Write(OwnParts.PlaceOf(path), text()));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The exercises can't be written down: {failure.Message}");
            HttpTool.ToastMsg(SafeFile.IsDiskFull(failure) ? HttpTool.DiskFullMsg : "练习记录保存失败");
        }
    }
}

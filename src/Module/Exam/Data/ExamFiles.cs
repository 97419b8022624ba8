using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What a file of exercises holds.</summary>
/// <param name="Text">None for a missing file.</param>
/// <param name="Failure">Why it can't be read.</param>
internal readonly record struct ExamFile(string? Text, ExamRoot? Root, string? Failure);

/// <summary>
/// Reads and writes the exercises on another thread, one file after the other, so that whoever reads gets what was
/// written last. The program's end waits for it.
/// </summary>
internal sealed class ExamFiles : IDisposable
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(5);
    private Task last = Task.CompletedTask;

    public Task<ExamFile> Read(string path) => Next(() =>
    {
        if (!File.Exists(path))
        {
            return default;
        }

        return KeptFile.TryRead(path, Parse, out ExamFile file) ? file : new ExamFile("", null, "damaged");
    });

    /// <param name="root">Must not change any more.</param>
    public void Write(string path, ExamRoot? root) => Guard.Follow(this, Write(path, () => ExamJson.Write(root)));

    public void Write(string path, string text) => Guard.Follow(this, Write(path, () => text));

    /// <summary>Whoever comes first after exercises without a session goes on with them, unless they have worked already.</summary>
    public void TakeOver(string nobodys, string own) => Guard.Follow(this, Next(() =>
    {
        if (nobodys != own && Directory.Exists(nobodys) && !Directory.EnumerateFiles(own).Any())
        {
            Directory.Delete(own);
            Directory.Move(nobodys, own);
        }

        return true;
    }));

    public void Dispose() => last.Wait(patience);

    private static ExamFile Parse(byte[] content)
    {
        string text = Encoding.UTF8.GetString(content);
        return new ExamFile(text, ExamJson.Parse<ExamRoot>(text), null);
    }

    private async Task Write(string path, Func<string> text)
    {
        try
        {
            await Next(() =>
            {
                KeptFile.Write(path, text());
                return true;
            });
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The exercises can't be written down: {failure.Message}");
            HttpTool.ToastMsg(SafeFile.IsDiskFull(failure) ? HttpTool.DiskFullMsg : "练习记录保存失败");
        }
    }

    private Task<T> Next<T>(Func<T> work)
    {
        Task<T> next = last.ContinueWith(
            _ => work(), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
        last = next.ContinueWith(static _ => { }, TaskScheduler.Default); // a failure is told by whoever asked
        return next;
    }
}

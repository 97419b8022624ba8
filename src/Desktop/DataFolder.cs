using Kelto.Engine;

namespace Kelto.Desktop;

/// <summary>The user's folder, held by one running program: a second one would overwrite what the first has saved.</summary>
internal sealed class DataFolder : IDisposable
{
    private const int UnixIsLocked = 11;
    private const int MacIsLocked = 35;
    private const int WindowsIsLocked = unchecked((int)0x80070020);

    private readonly FileStream held;

    public DataFolder(string path)
    {
        FileRights.KeepToOwner();
        try
        {
            Directory.CreateDirectory(path);
            held = new FileStream(Path.Combine(path, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException failure) when (failure.HResult is UnixIsLocked or MacIsLocked or WindowsIsLocked)
        {
            throw new InvalidOperationException("柯尔托已经打开，请使用已经打开的窗口。", failure);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            string reason = SafeFile.IsDiskFull(failure) ? "磁盘空间不足" : "这个文件夹不能写入";
            throw new InvalidOperationException($"无法把数据保存到 {path}：{reason}", failure);
        }

        DateTime now = DateTime.UtcNow;
        Task.Run(() => DropUnfinished(path, now));
    }

    public void Dispose() => held.Dispose();

    private static void DropUnfinished(string path, DateTime before)
    {
        try
        {
            UnfinishedFile.DropAll(path, before);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // They only take room; the next start tries again.
        }
    }
}

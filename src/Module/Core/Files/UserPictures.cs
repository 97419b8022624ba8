using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What the user keeps among the pictures of this device.</summary>
internal static class UserPictures
{
    /// <summary>Keeps a file there; says where it is, or why it isn't.</summary>
    public static async Task<string> Save(string name, Func<byte[]> content)
    {
        string copy = Path.Combine(World.Current.Folders.Pictures, name);
        try
        {
            await Task.Run(() => SafeFile.Write(copy, content()));
            return "已保存：" + copy;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return "没有保存，请检查磁盘空间和权限";
        }
    }
}

using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The folder in which the user keeps pictures.</summary>
internal static class UserPictures
{
    public static string Folder
    {
        get
        {
            string pictures = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures);
            return pictures.Length > 0 ? pictures : Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        }
    }

    /// <summary>Keeps a file there; says where it is, or why it isn't.</summary>
    public static async Task<string> Save(string name, byte[] content)
    {
        string copy = Path.Combine(Folder, name);
        try
        {
            await Task.Run(() => SafeFile.Write(copy, content));
            return "已保存：" + copy;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return "没有保存，请检查磁盘空间和权限";
        }
    }
}

using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Names, lists and paths. Pictures, folders and archives stand in the files beside this one.</summary>
public static partial class Kelto_DirFiles
{
    /// <summary>The UTF-16 units in hexadecimal, joined by "_": a name that every file system and host takes.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(text))]
    public static string? ToSixteen(string? text) =>
        string.IsNullOrEmpty(text) ? text : string.Join('_', text.Select(unit => ((int)unit).ToString("X")));

    /// <summary>The items joined by the separator, without leading separators.</summary>
    public static string ListToStr<T>(IEnumerable<T> values, char separator) =>
        string.Join(separator, values).TrimStart(separator);

    public static List<string> StrToList(string text, char separator) => [.. text.Split(separator)];

    public static List<int> StrToIntList(string text, char separator) => [.. text.Split(separator).Select(int.Parse)];

    public static string GetFirstPY(string text) => text.Length == 0 ? "" : GetPYChar(text[0]);

    public static string GetPYChar(char ch) => ch is >= ' ' and <= '~' ? ch.ToString() : GetPyUseDll(ch);

    public static string GetPyUseDll(char ch) =>
        PinyinReadings.Current.Of(ch) is [{ } first, ..] ? char.ToUpperInvariant(first[0]).ToString() : "*";

    /// <summary>The name of the member that an expression names.</summary>
    public static string GetVarName<T>(System.Linq.Expressions.Expression<Func<T>> expression) =>
        ((System.Linq.Expressions.MemberExpression)expression.Body).Member.Name;

    public static string file_name_from_full_path(string path) => path[(LastSlash(path) + 1)..];

    /// <summary>The folder with its closing slash; the whole text when there is none.</summary>
    public static string dir_from_full_path(string path) => LastSlash(path) is >= 0 and int at ? path[..(at + 1)] : path;

    public static string floderName_from_path(string path)
    {
        string whole = path.EndsWith('/') ? path[..^1] : path;
        return whole[(whole.LastIndexOf('/') + 1)..];
    }

    public static string name_suffix(string name) => name[(name.LastIndexOf('.') + 1)..];

    /// <summary>The file of a downloaded asset: its version stands in its name, so an old one is never taken for a new.</summary>
    public static string GetAbPathByDownLoadFileInfo(DownloadFileInfo record) =>
        $"{World.Current.Folders.Writable}/V{record.versionNo}__{file_name_from_full_path(record.fileName.Replace('\\', '/'))}";

    public static void ReleaseInvoke()
    {
        Catalogue.Current.Sweep();
        GC.Collect(0, GCCollectionMode.Optimized, blocking: false);
    }

    /// <summary>Appends a line to a log file; what fails is passed over.</summary>
    public static void kelto_write_log(string path, string content, string pid) =>
        Quietly(() => File.AppendAllText(path, $"{DateTime.Now} : [{pid}] {content}\r\n\r\n"));

    private static int LastSlash(string path) =>
        path.LastIndexOf('/') is >= 0 and int at ? at : path.LastIndexOf('\\');

    private static void Quietly(Action action)
    {
        try
        {
            action();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException)
        {
            // the callers of these operations go on without
        }
    }
}

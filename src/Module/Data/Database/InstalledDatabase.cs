using System.Buffers.Binary;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Sees to it that the user's folder holds a usable content database: a copy of the installed one, made anew when it
/// is missing, unreadable or older than the program. What the user wrote moves along.
/// </summary>
public static class InstalledDatabase
{
    private const int VersionAt = 60;

    private sealed class State
    {
        public Lock Turn { get; } = new();

        public HashSet<string> Checked { get; } = [];
    }

    /// <summary>Cheap after the first call for a path, unless the file has gone.</summary>
    public static void Prepare(string path)
    {
        State state = World.Current.Single<State>();
        lock (state.Turn)
        {
            if ((state.Checked.Add(path) || !File.Exists(path)) && InstalledCopyOf(path) is { } installed)
            {
                Renew(path, installed);
                SqliteFile.Prepare(path);
            }
        }
    }

    /// <summary>Puts the installed database in place of one that is damaged or lacks tables.</summary>
    public static void RepairIfBroken(string path)
    {
        if (InstalledCopyOf(path) is { } installed && !IsWhole(path, installed))
        {
            Replace(path, installed);
            SqliteFile.Prepare(path);
        }
    }

    /// <summary>Without room for the new one, an old one serves on.</summary>
    private static void Renew(string path, string installed)
    {
        int? version = Version(path);
        if (version == Version(installed))
        {
            return;
        }

        try
        {
            Replace(path, installed);
        }
        catch (Exception failure) when (version is not null && failure is IOException or SqliteException)
        {
            Log.Error($"The content database can't be renewed: {failure.Message}");
        }
    }

    /// <summary>The old file goes only when all that the user wrote is in the new one; else it is kept beside it.</summary>
    private static void Replace(string path, string installed)
    {
        string next = path + ".next";
        try
        {
            Copy(installed, next);
            string? kept = File.Exists(path) && !UsersRows.Move(path, next) ? FreeName(path + ".broken") : null;
            if (kept is not null)
            {
                File.Move(path, kept);
            }

            foreach (string rest in (string[])["-journal", "-wal", "-shm"]) // what a crash left unfinished belongs to the old file
            {
                if (kept is not null && File.Exists(path + rest))
                {
                    File.Move(path + rest, kept + rest, overwrite: true);
                }

                File.Delete(path + rest);
            }

            File.Move(next, path, overwrite: true);
        }
        finally
        {
            File.Delete(next);
        }
    }

    private static string FreeName(string path) =>
        Enumerable.Range(1, int.MaxValue).Select(number => number == 1 ? path : $"{path}-{number}").First(name => !File.Exists(name));

    private static bool IsWhole(string path, string installed)
    {
        try
        {
            using var file = new SqliteFile(path, readOnly: true);
            using var model = new SqliteFile(installed, readOnly: true);
            using RowReader check = file.Query("pragma quick_check(1)");
            return check.Read() && check.Text(0) == "ok" && Tables(model, "main").Keys.All(Tables(file, "main").ContainsKey);
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    private static string? InstalledCopyOf(string path)
    {
        string installed = World.Current.Folders.InPackage(Path.GetFileName(path));
        return File.Exists(installed) && Path.GetFullPath(installed) != Path.GetFullPath(path) ? installed : null;
    }

    /// <summary>The number that the builder writes into the file's head; none for what is no database.</summary>
    private static int? Version(string path)
    {
        Span<byte> head = stackalloc byte[100];
        if (!File.Exists(path))
        {
            return null;
        }

        using FileStream file = File.OpenRead(path);
        return file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) == head.Length && head.StartsWith("SQLite format 3\0"u8)
            ? BinaryPrimitives.ReadInt32BigEndian(head[VersionAt..])
            : null;
    }

    private static void Copy(string from, string to)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(to))!);
        File.Copy(from, to, overwrite: true);
        File.SetAttributes(to, FileAttributes.Normal);
        if (!OperatingSystem.IsWindows())
        {
            File.SetUnixFileMode(to, UnixFileMode.UserRead | UnixFileMode.UserWrite); // the copy has the rights of the installed one
        }
    }

    /// <summary>Names of tables, each with the statement that made it.</summary>
    internal static Dictionary<string, string> Tables(SqliteFile file, string schema)
    {
        Dictionary<string, string> tables = [];
        using RowReader reader = file.Query(
            $"select name, sql from {schema}.sqlite_master where type = 'table' and name not like 'sqlite_%'");
        while (reader.Read())
        {
            tables[reader.Text(0)] = reader.Text(1);
        }

        return tables;
    }
}

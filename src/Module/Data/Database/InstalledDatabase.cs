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

    /// <summary>Tables that are installed empty and belong to the user.</summary>
    private static readonly string[] usersTables = ["kevr_tempt_bookmark", "check_error", "update_data_logcat"];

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
            if (state.Checked.Add(path) || !File.Exists(path))
            {
                Renew(path);
            }
        }
    }

    /// <summary>Puts the installed database in place of one that is damaged or lacks tables.</summary>
    public static void RepairIfBroken(string path)
    {
        if (InstalledCopyOf(path) is { } installed && !IsWhole(path, installed))
        {
            Replace(path, installed, isReadable: Version(path) is not null);
        }
    }

    private static void Renew(string path)
    {
        if (InstalledCopyOf(path) is { } installed && Version(path) != Version(installed))
        {
            Replace(path, installed, isReadable: Version(path) is not null);
        }
    }

    /// <summary>What can't be read is kept under another name.</summary>
    private static void Replace(string path, string installed, bool isReadable)
    {
        string next = path + ".next";
        Copy(installed, next);
        if (isReadable)
        {
            Guard.Run("content database", () => MoveUsersRows(path, next));
        }
        else if (File.Exists(path))
        {
            File.Move(path, path + ".broken", overwrite: true);
        }

        File.Delete(path + "-journal"); // what a crash left unfinished belongs to the old file
        File.Move(next, path, overwrite: true);
    }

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
    }

    private static void MoveUsersRows(string from, string to)
    {
        using var file = new SqliteFile(to, create: false);
        file.Run("attach database ? as old", from);
        Dictionary<string, string> installed = Tables(file, "main");
        foreach ((string table, string creation) in Tables(file, "old"))
        {
            if (!installed.ContainsKey(table))
            {
                file.Run(creation);
            }
            else if (!usersTables.Contains(table))
            {
                continue;
            }

            string name = SqlStatement.Quoted(table);
            file.Run($"insert into main.{name} select * from old.{name}");
        }
    }

    /// <summary>Names of tables, each with the statement that made it.</summary>
    private static Dictionary<string, string> Tables(SqliteFile file, string schema)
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

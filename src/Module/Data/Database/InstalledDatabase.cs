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
    private static readonly string[] usersTables = ["kevr_tempt_bookmark", "check_error"];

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

    /// <summary>Puts the installed database in place of a broken one, which is kept under another name.</summary>
    public static void Repair(string path)
    {
        if (InstalledCopyOf(path) is not { } installed)
        {
            return;
        }

        if (File.Exists(path))
        {
            File.Move(path, path + ".broken", overwrite: true);
        }

        Copy(installed, path);
    }

    private static void Renew(string path)
    {
        if (InstalledCopyOf(path) is not { } installed)
        {
            return;
        }

        if (Version(path) is not { } known)
        {
            Repair(path);
        }
        else if (known != Version(installed))
        {
            string next = path + ".next";
            Copy(installed, next);
            Guard.Run("content database", () => MoveUsersRows(path, next));
            File.Move(next, path, overwrite: true);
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
        string beside = to + ".part";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(to))!);
        File.Copy(from, beside, overwrite: true);
        File.SetAttributes(beside, FileAttributes.Normal);
        File.Move(beside, to, overwrite: true);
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

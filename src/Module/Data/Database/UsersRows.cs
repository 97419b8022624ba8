using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What the user wrote into a content database moves into the next one, each table by itself.</summary>
internal static class UsersRows
{
    /// <summary>Tables that are installed empty and belong to the user.</summary>
    private static readonly string[] installedEmpty = ["kevr_tempt_bookmark", "check_error", "update_data_logcat"];

    /// <summary>False when something could not be read; a full disk is an error, as nothing is safe then.</summary>
    public static bool Move(string from, string to)
    {
        try
        {
            using var file = new SqliteFile(to, create: false);
            file.Run("attach database ? as old", from);
            Dictionary<string, string> installed = InstalledDatabase.Tables(file, "main");
            bool isWhole = true;
            foreach ((string table, string creation) in InstalledDatabase.Tables(file, "old"))
            {
                if (!installed.ContainsKey(table))
                {
                    isWhole &= Try(table, () => file.Run(creation)) && Try(table, () => CopyRows(file, table));
                }
                else if (installedEmpty.Contains(table))
                {
                    isWhole &= Try(table, () => CopyRows(file, table));
                }
            }

            return isWhole & Try(UsersChanges.Table, () => UsersChanges.Repeat(file));
        }
        catch (SqliteException failure) when (!failure.IsDiskFull)
        {
            Log.Error($"The old content database can't be read: {failure.Message}");
            return false;
        }
    }

    /// <summary>The tables may have other columns by now.</summary>
    private static void CopyRows(SqliteFile file, string table)
    {
        string name = SqlStatement.Quoted(table);
        string columns = string.Join(",", Columns(file, "old", name).Intersect(Columns(file, "main", name)).Select(SqlStatement.Quoted));
        file.Run($"insert into main.{name} ({columns}) select {columns} from old.{name}");
    }

    private static List<string> Columns(SqliteFile file, string schema, string table)
    {
        using RowReader reader = file.Query($"pragma {schema}.table_info({table})");
        List<string> names = [];
        while (reader.Read())
        {
            names.Add(reader.Text("name"));
        }

        return names;
    }

    private static bool Try(string table, Action move)
    {
        try
        {
            move();
            return true;
        }
        catch (SqliteException failure) when (!failure.IsDiskFull)
        {
            Log.Error($"Rows of {table} stay in the old content database: {failure.Message}");
            return false;
        }
    }
}

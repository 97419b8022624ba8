using System.Text.Json;

namespace Kelto.Module;

/// <summary>
/// Changes of installed rows that a person recorded at this device, such as the view of a part. They are noted beside
/// the rows, and made again when the next version brings rows of its own.
/// </summary>
internal static class UsersChanges
{
    public const string Table = "user_change";

    private const string Creation = $"create table if not exists {Table} (statement text, texts text, unique (statement, texts) on conflict replace)";

    public static void Run(params SqlStatement[] statements) => DBUtils._DBInstance.ExecuteSqls(
        [new SqlStatement(Creation), .. statements.SelectMany(statement => new[] { statement, Note(statement) })]);

    /// <summary>In a new database to which the notes have moved. Rows that it lacks are passed over.</summary>
    public static void Repeat(SqliteFile file)
    {
        List<SqlStatement> noted = [];
        file.Run(Creation);
        using (RowReader reader = file.Query($"select statement, texts from {Table} order by rowid"))
        {
            while (reader.Read())
            {
                noted.Add(new SqlStatement(reader.Text(0), JsonSerializer.Deserialize<string[]>(reader.Text(1))!));
            }
        }

        file.RunTogether(noted, static (_, _) => { });
    }

    private static SqlStatement Note(SqlStatement statement) => new(
        $"insert into {Table} values (?, ?)", statement.Text, JsonSerializer.Serialize(statement.Values.Select(value => value?.ToString() ?? "")));
}

/*
 * Creates, fills, changes and extends tables of the content database. The methods build a
 * statement with quoted names and a "?" for each value, and the private Run executes it and closes
 * the connection. A statement that fails in SQLite is logged by ExecuteQuery and not thrown, so
 * callers of these void methods don't learn of it. UpdateCameraParams takes another way, through
 * UsersChanges.
 */
namespace Kelto.Module;

public sealed partial class DBUtils
{
    public void CreateTable<T>() => CreateTable(typeof(T));

    /// <summary>Makes the table of a row class when it is missing, one column for each member.</summary>
    public void CreateTable(Type type)
    {
        const string count = "select count(*) as ExistCount from sqlite_master where type = 'table' and name = ?";
        // The table bears the bare class name without its namespace, so two classes of the same
        // name would share one table.
        if (Read(reader => reader.Read() && reader.Int("ExistCount") > 0, count, [type.Name]))
        {
            return;
        }

        // CS2DB knows three types and makes the rest Text: an int member becomes an Int column, a
        // long one a Text column.
        IEnumerable<string> columns = RowColumn.Of(type).Select(column => $"[{column.Name}] {CS2DB(column.Type)}");
        Run(new SqlStatement($"create table {SqlStatement.Quoted(type.Name)} ({string.Join(",", columns)})"));
    }

    /// <summary>
    /// Unlike the overload for a type, this doesn't look for an existing table first; the statement
    /// then fails and is logged. Zip stops at the shorter list, so a name without a type is left
    /// out. The types enter the statement as they stand.
    /// </summary>
    public void CreateTable(string tableName, IReadOnlyList<string> colNames, IReadOnlyList<string> colTypes)
    {
        IEnumerable<string> columns = colNames.Zip(colTypes, (name, type) => $"{SqlStatement.Quoted(name)} {type}");
        kelto_log.kelto_write_log("添加成功");
        Run(new SqlStatement($"create table {SqlStatement.Quoted(tableName)} ({string.Join(",", columns)})"));
    }

    /// <summary>The type word of a column that holds a member of a type.</summary>
    public static string CS2DB(Type type) => type.Name switch
    {
        nameof(Int32) => "Int",
        nameof(Single) => "FLOAT",
        nameof(Boolean) => "Bool",
        _ => "Text",
    };

    /// <summary>Inserts by position: the table's columns must stand in the order of the members.</summary>
    public void Insert<T>(T row) =>
        InsertValues(typeof(T).Name, [.. RowMember<T>.All.Select(member => member.GetText(row))]);

    /// <summary>
    /// No columns are named, so SQLite wants exactly one value for each column, in the table's
    /// order: three values fit only a table of three columns.
    /// </summary>
    public void InsertValues(string tableName, IReadOnlyList<object?> values)
    {
        kelto_log.kelto_write_log("插入成功");
        Run(new SqlStatement($"insert into {SqlStatement.Quoted(tableName)} values ({SqlStatement.Places(values.Count)})", [.. values]));
    }

    /// <summary>Deletes the rows that fit every pair of name and value; without a pair nothing is deleted.</summary>
    public void DeleteValues(string tableName, IReadOnlyList<string> conditions)
    {
        // One pair takes two items. With fewer, Pairs would give an empty text and the statement
        // would end in a bare "where".
        if (conditions.Count >= 2)
        {
            (string where, object?[] values) = Pairs(conditions, " and ");
            Run(new SqlStatement($"delete from {SqlStatement.Quoted(tableName)} where {where}", values));
        }
    }

    /// <param name="tableName">The table.</param>
    /// <param name="conditionSql">A clause that begins with its "where".</param>
    /// <param name="values">The clause's values.</param>
    public void DeleteValues(string tableName, string conditionSql, params object?[] values) =>
        Run(new SqlStatement($"delete from {SqlStatement.Quoted(tableName)} {conditionSql}", values));

    /// <summary>Both lists hold names and values by turns.</summary>
    public void UpdataData(string tableName, IReadOnlyList<string> values, IReadOnlyList<string> conditions)
    {
        (string set, object?[] newValues) = Pairs(values, ",");
        (string where, object?[] known) = Pairs(conditions, " and ");
        kelto_log.kelto_write_log("更新成功");
        // Values fill the question marks from left to right, so those of "set" must come before
        // those of "where". Values [a, 1] with conditions [id, 7] set a to 1 where id is 7. Each
        // list needs at least one pair, or the statement is malformed.
        Run(new SqlStatement($"update {SqlStatement.Quoted(tableName)} set {set} where {where}", [.. newValues, .. known]));
    }

    /// <summary>
    /// Handed to UsersChanges instead of this class's Run; every row whose key column equals the
    /// value is changed.
    /// </summary>
    public void UpdateCameraParams(string tableName, string changeKey, string changeValue, string whereKeyName, string whereKeyValue) =>
        UsersChanges.Run(new SqlStatement(
            $"update {SqlStatement.Quoted(tableName)} set {SqlStatement.Quoted(changeKey)} = ? where {SqlStatement.Quoted(whereKeyName)} = ?",
            changeValue,
            whereKeyValue));

    public void AddColumn(string tableName, string columnName, bool isNumber = false)
    {
        // SQLite refuses to add a column that is already there, so this check makes repeated calls
        // harmless. An existing column keeps its type whatever isNumber says, and in a new one the
        // old rows hold null.
        if (!IsExistColumn(tableName, columnName))
        {
            string type = isNumber ? "int" : "TEXT";
            Run(new SqlStatement($"alter table {SqlStatement.Quoted(tableName)} add column {SqlStatement.Quoted(columnName)} {type}"));
        }
    }

    /// <summary>
    /// Each column is checked and added by its own statement, so those added before a failure
    /// remain.
    /// </summary>
    public void AddColumns(string tableName, IEnumerable<string> columnNames, bool isNumber = false)
    {
        foreach (string name in columnNames)
        {
            AddColumn(tableName, name, isNumber);
        }
    }

    /// <summary>
    /// Names stand at even places, each followed by its value: [a, 1, b, 2] with the joint " and "
    /// gives starts 0 and 2, a clause that compares a and b with one "?" each, and the values 1 and
    /// 2. The halved count rounds down, so an odd last item is ignored.
    /// </summary>
    private static (string Text, object?[] Values) Pairs(IReadOnlyList<string> flat, string joint)
    {
        IEnumerable<int> starts = Enumerable.Range(0, flat.Count / 2).Select(i => 2 * i);
        return (
            string.Join(joint, starts.Select(i => $"{SqlStatement.Quoted(flat[i])} = ?")),
            [.. starts.Select(i => flat[i + 1])]);
    }

    private void Run(SqlStatement statement)
    {
        // The reader is not needed, but CloseAllDB must follow to end it; the open file is then
        // kept for the next statement.
        ExecuteQuery(statement);
        CloseAllDB();
    }
}

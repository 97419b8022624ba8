namespace Kelto.Module;

/// <summary>Turns a changed row into the statement that writes it.</summary>
internal static class ChangeStatement
{
    /// <param name="table">The table.</param>
    /// <param name="type">"insert", "update" or "delete", in any case; anything else gives no statement.</param>
    /// <param name="row">Column names and new values, in the order in which they are written.</param>
    /// <param name="key">The key column.</param>
    /// <param name="newKey">The row's key now.</param>
    /// <param name="oldKey">Its key before the change.</param>
    public static SqlStatement Make(
        string table, string type, IReadOnlyList<(string Column, object Value)> row, string key, object newKey, object oldKey)
    {
        string name = SqlStatement.Quoted(table);
        string where = $"where {SqlStatement.Quoted(key)} = ?";
        object?[] values = [.. row.Select(cell => cell.Value)];
        IEnumerable<string> columns = row.Select(cell => SqlStatement.Quoted(cell.Column));
        return type.ToLowerInvariant() switch
        {
            "delete" => new SqlStatement($"delete from {name} {where}", newKey),
            "insert" when row.Count > 0 && key != "id" && newKey is string { Length: > 0 } => new SqlStatement(
                $"""
                update {name} set {string.Join(",", columns.Select(column => column + " = ?"))} {where};
                insert into {name} ({string.Join(",", columns)}) select {SqlStatement.Places(row.Count)} where not exists (select 1 from {name} {where})
                """,
                [.. values, newKey, .. values, newKey]), // a row that is sent again stays one row, in its place
            "insert" when row.Count > 0 =>
                new SqlStatement($"insert or replace into {name} ({string.Join(",", columns)}) values ({SqlStatement.Places(row.Count)})", values),
            "update" when row.Count > 0 =>
                new SqlStatement($"update {name} set {string.Join(",", columns.Select(column => column + " = ?"))} {where}", [.. values, oldKey]),
            _ => SqlStatement.None,
        };
    }
}

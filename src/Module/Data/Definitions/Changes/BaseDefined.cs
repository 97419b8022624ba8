using System.Collections;
using System.Globalization;
using System.Linq.Expressions;
using System.Reflection;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Loads any table by its row class, and writes changed rows of any table.</summary>
public class BaseDefined
{
    private readonly Dictionary<string, object> list = [];
    private HashSet<string>? columns;

    /// <summary>The table that statements are made for.</summary>
    public virtual string tableName { get; set; } = "";

    /// <summary>The member of the row class that holds the key.</summary>
    public virtual string PrimaryFieldKey => "id";

    /// <summary>The key column of the table.</summary>
    public virtual string PrimaryKey { get; set; } = "id";

    public Dictionary<string, object> GetAllData() => list;

    /// <summary>Reads the table that is named like a row class, on another thread.</summary>
    public virtual IEnumerator Initialize(Type type, Action? callback)
    {
        if (!DefinedManager.IsParsed(type.Name))
        {
            Task<List<object>> reading = DBUtils._DBInstance.ReadApart(file => AnyRows.Read(type, file));
            yield return Wait.For(reading);
            list.Clear();
            foreach (object row in reading.IsCompletedSuccessfully ? reading.Result : [])
            {
                list[AnyRows.TextOf(row, PrimaryFieldKey)] = row;
            }

            kelto_log.kelto_write_log($"模型信息字典长度---{list.Count}");
            if (reading.IsCompletedSuccessfully)
            {
                DefinedManager.AddText(type.Name);
            }
        }

        callback?.Invoke();
    }

    /// <summary>
    /// The statement for a changed row: members that are no columns of the table are passed over.
    /// </summary>
    public virtual SqlStatement GetSqlByUpdateData(IncrementalDataDefinition dataDef)
    {
        if (dataDef.Data is not { } data || dataDef.Type.Length == 0)
        {
            return SqlStatement.None;
        }

        if (columns is not { Count: > 0 }) // they may not have been to be had the last time
        {
            columns = [.. ContentRows.Read(row => row.Text("name"), $"pragma table_info({SqlStatement.Quoted(tableName)})")];
            columns.Remove(PrimaryKey == "id" ? "" : "id"); // counts the server's rows, which other rows may have here
        }

        List<(string, object)> row =
            [.. data.Where(member => columns.Contains(member.Key)).Select(member => (member.Key, (object)Json.Text(member.Value)))];
        string newKey = data.TextOf(PrimaryKey);
        string oldKey = dataDef.Old.TextOf(PrimaryKey);
        SqlStatement statement = ChangeStatement.Make(
            tableName, dataDef.Type, row, PrimaryKey, newKey, string.IsNullOrWhiteSpace(oldKey) ? newKey : oldKey);
        kelto_log.kelto_write_log("SubmodelDefinition--sql---" + statement);
        return statement;
    }

    /// <param name="model">A row object.</param>
    /// <param name="filedTableNameDic">Its members' names and the columns that they go to.</param>
    public SqlStatement Add(object model, IReadOnlyDictionary<string, string> filedTableNameDic) =>
        ChangeStatement.Make(tableName, "insert", Cells(model, filedTableNameDic), PrimaryKey, "", "");

    public SqlStatement Update(object model, IReadOnlyDictionary<string, string> filedTableNameDic, string oldPrimaryKeyValue)
    {
        string key = string.IsNullOrWhiteSpace(oldPrimaryKeyValue) ? AnyRows.TextOf(model, PrimaryFieldKey) : oldPrimaryKeyValue;
        return ChangeStatement.Make(tableName, "update", Cells(model, filedTableNameDic), PrimaryKey, key, key);
    }

    public string GetVarName<T>(Expression<Func<T, object?>> expression) => DBUtils._DBInstance.Property(expression);

    private static List<(string, object)> Cells(object model, IReadOnlyDictionary<string, string> columnOfMember) =>
        [.. columnOfMember.Select(pair => (pair.Value, (object)AnyRows.TextOf(model, pair.Key)))];
}

/// <summary>Rows of a class that is known only while the program runs.</summary>
file static class AnyRows
{
    public static List<object> Read(Type type, SqliteFile file)
    {
        using RowReader reader = file.Query($"select * from {SqlStatement.Quoted(type.Name)}");
        RowColumn[] members = [.. RowColumn.Of(type).Reverse().Where(member => IsKnown(member, reader))];
        var rows = new List<object>();
        while (reader.Read())
        {
            object row = Activator.CreateInstance(type)!;
            foreach (RowColumn member in members)
            {
                if (reader[member.Name] is { } value)
                {
                    member.Property.SetValue(row, Convert.ChangeType(value, member.Type, CultureInfo.InvariantCulture));
                }
            }

            rows.Add(row);
        }

        return rows;
    }

    public static string TextOf(object row, string member)
    {
        PropertyInfo? property = row.GetType().GetProperty(member);
        return Convert.ToString(property?.GetValue(row), CultureInfo.InvariantCulture) ?? "";
    }

    private static bool IsKnown(RowColumn member, RowReader reader)
    {
        bool isKnown = reader.Find(member.Name) >= 0;
        if (!isKnown)
        {
            Log.Error("result not found Fields: " + member.Property.Name);
        }

        return isKnown;
    }
}

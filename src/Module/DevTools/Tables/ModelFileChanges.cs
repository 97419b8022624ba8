/*
 * Turns operations on models into SQL statements and only collects them; the caller runs
 * Statements together afterwards. Add chooses by operation type, changes the records of the model
 * file, and then edits the list of each content concerned through Put, Split or Remove. These
 * share the lists kept in memory, so operations build on one another and must be added in the
 * order in which they are to apply. Change puts a log row in front of each statement.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The statements that bring model lists and file records in line with a model file, each with its note.</summary>
internal sealed class ModelFileChanges(string fbxName)
{
    /// <summary>
    /// Read once, so that all statements of one use carry the same device and time.
    /// </summary>
    private readonly string device = UpdateDataTools.GetMacAddress();
    private readonly string now = PublicTools.GetUpdateTime();

    /// <summary>Lists that have been changed already, by content number.</summary>
    private readonly Dictionary<string, JsonObject> lists = [];

    public List<SqlStatement> Statements { get; } = [];

    public void Add(FbxToolModelOperaItem item)
    {
        switch (item.DataOperaType)
        {
            case FbxToolModelOperaType.Add:
                Record(item.ModelName, "");
                item.NounDefinitionList.ForEach(noun => Put(item.ModelName, noun));
                break;
            case FbxToolModelOperaType.Split:
                item.SplitModelList.ForEach(part => Record(part, item.ModelName));
                EndRecord(item.ModelName);
                UpdateDataTools.GetNounListByModelName(item.ModelName).ForEach(noun => Split(item, noun));
                break;
            default:
                EndRecord(item.ModelName);
                UpdateDataTools.GetNounListByModelName(item.ModelName).ForEach(noun => Remove(item.ModelName, noun));
                break;
        }
    }

    /// <summary>A model appears in a content, or begins in another state there.</summary>
    private void Put(string model, FbxToolNounDefinition noun)
    {
        JsonObject list = ListOf(noun.NounNo);
        string code = UpdateDataTools.ReturnModelStateByChModelState(noun.State);
        string? before = list[model]?.ToString();
        // Nothing is written or logged when the model already has this state. For a model not yet
        // in the list, before is null, and Change later leaves the old_model column out.
        if (before == code)
        {
            return;
        }

        // An existing name keeps its position, a new one goes to the end. The parse needs a known
        // state name, since an unknown one gives empty text; UpdateFbxToolRelationData checks this
        // beforehand.
        list[model] = int.Parse(code, CultureInfo.InvariantCulture);
        Write(noun.NounNo, list, ("add_model", model), ("old_model", before), ("new_model", noun.State));
    }

    /// <summary>The first part takes the model's place, the others follow at the end.</summary>
    private void Split(FbxToolModelOperaItem item, FbxToolNounDefinition noun)
    {
        JsonObject list = ListOf(noun.NounNo);
        int at = list.IndexOf(item.ModelName);
        // The contents come from a store read earlier, while the list is fresh or already changed
        // by a previous operation, so the model may be gone.
        if (at < 0)
        {
            return;
        }

        int code = int.Parse(UpdateDataTools.ReturnModelStateByChModelState(noun.State), CultureInfo.InvariantCulture);
        list.RemoveAt(at);
        // Parts already listed keep their place and state. With A, B, C and B split into X and Y,
        // the result is A, X, C, Y. The old name is removed first, so it may itself be one of the
        // parts.
        foreach (string part in item.SplitModelList.Where(part => !list.ContainsKey(part)))
        {
            list.Insert(part == item.SplitModelList[0] ? at : list.Count, part, code);
        }

        Write(noun.NounNo, list, ("old_model", item.ModelName), ("new_model", string.Join(',', item.SplitModelList)));
    }

    private void Remove(string model, FbxToolNounDefinition noun)
    {
        JsonObject list = ListOf(noun.NounNo);
        if (list.Remove(model))
        {
            Write(noun.NounNo, list, ("delete_model", model));
        }
    }

    private JsonObject ListOf(string nounNo)
    {
        // Read from the database only once per content: earlier changes are not executed yet, so a
        // second read would lose them.
        if (!lists.TryGetValue(nounNo, out JsonObject? list))
        {
            lists[nounNo] = list = PartCodes.ReadObject(UpdateDataTools.GetSubModelListOnRealTime(nounNo));
        }

        return list;
    }

    /// <summary>
    /// Writes the whole list each time; a later statement for the same content therefore includes
    /// the earlier changes and must run after them.
    /// </summary>
    private void Write(string nounNo, JsonObject list, params (string Column, string? Value)[] note) => Change(
        new SqlStatement(
            "update kevr_noun set submodelList = ?, update_time = ? where nounNo = ?",
            list.ToJsonString(PartCodes.Plain), now, nounNo),
        [("noun_no", nounNo), .. note]);

    private void Record(string model, string parent) => Change(new SqlStatement(
        "insert into fbx_tool_models (fbx_name, template_name, model_name, model_parent_name, update_time, is_delete) values (?, '', ?, ?, ?, 'N')",
        fbxName, model, parent, now));

    private void EndRecord(string model) => Change(new SqlStatement(
        "update fbx_tool_models set is_delete = 'Y', update_time = ? where model_name = ?", now, model));

    /// <summary>A statement, after a row that tells who made it.</summary>
    public void Change(SqlStatement change, params (string Column, string? Value)[] note)
    {
        (string Column, string? Value)[] row =
            [.. note.Where(cell => cell.Value is not null), ("execute_sql", InFull(change)), ("mac_address", device), ("update_time", now)];
        // Columns and values come from the same filtered row, so a null note drops out of both and
        // their numbers stay equal.
        Statements.Add(new SqlStatement(
            $"insert into update_data_logcat ({string.Join(", ", row.Select(cell => cell.Column))}) values ({SqlStatement.Places(row.Length)})",
            [.. row.Select(cell => cell.Value)]));
        Statements.Add(change);
    }

    /// <summary>The statement with its values, to be read by people.</summary>
    private static string InFull(SqlStatement statement)
    {
        // Splitting at the placeholders gives one piece more than there are values, so the last
        // piece stands alone: "a = ? where b = ?" with 1 and x reads "a = '1' where b = 'x'". The
        // text itself must hold no other question mark.
        string[] pieces = statement.Text.Split('?');
        return string.Concat(pieces.Select((piece, i) =>
            i < statement.Values.Length ? $"{piece}'{statement.Values[i]?.ToString()?.Replace("'", "''")}'" : piece));
    }
}

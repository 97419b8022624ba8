namespace Kelto.Module;

/// <summary>Lists that the content team writes as a whole.</summary>
public static partial class UpdateDataTools
{
    private const int MostLayers = 5;

    public static kevr_noun_relation? GetNounRelation(string nounNo) => SceneManagement.instance.GetNounRelation(nounNo);

    public static kevr_noun? GetNounDbData(string nounNo) => SceneManagement.instance.GetNounDBData(nounNo);

    /// <summary>Plain commas, without blanks and line breaks.</summary>
    public static string FormatStr(string text) => text.Replace("，", ",").Replace(" ", "").Replace("\n", "");

    /// <summary>Writes a list of models that was put together by hand.</summary>
    public static Task<bool> UpdateNounSubList(string table, string list, string nounNo)
    {
        string tidy = list.Replace(",,", ",").Replace("{,", "{").Replace(",}", "}").Trim();
        var changes = new ModelFileChanges("");
        changes.Change(
            new SqlStatement($"update {SqlStatement.Quoted(table)} set submodelList = ? where nounNo = ?", tidy, nounNo), ("noun_no", nounNo));
        return DBUtils._DBInstance.ExecuteSqlsTogether(changes.Statements, table);
    }

    /// <summary>Fills the layers of all menus anew from the table of parts; bones and muscles that bend belong to them too.</summary>
    public static Task<bool> UpdateKevrRightMenuDataTable()
    {
        List<SqlStatement> statements = [new("delete from kevr_RightMenuData")];
        foreach (RightMenuInfoDefinition menu in KeltoRightMenuDefined.GetInstance().MenuInfolist)
        {
            for (int layer = 1; layer <= MostLayers; layer++)
            {
                List<string> parts = ContentRows.Read(
                    row => row.Text(0), "select sm_name from kevr_submodel where rm_id = ? and layer = ?", menu.RmId, layer);
                if (parts.Count == 0)
                {
                    continue;
                }

                List<string> templates = KevrTemplateDefined.GetInstance().GetTemplateNamesByModelNames(parts);
                IEnumerable<string> bending = menu.RmName is "骨骼" or "肌肉" or "骨连结" ? parts.Select(part => "Am_" + part) : [];
                statements.Add(new SqlStatement(
                    "insert into kevr_RightMenuData (rm_id, layer_no, model_list, rm_name, template_list) values (?, ?, ?, ?, ?)",
                    menu.RmId, layer, string.Join(',', parts.Concat(bending)), menu.RmName, string.Join(',', templates)));
            }
        }

        return DBUtils._DBInstance.ExecuteSqlsTogether(statements, "kevr_RightMenuData");
    }
}

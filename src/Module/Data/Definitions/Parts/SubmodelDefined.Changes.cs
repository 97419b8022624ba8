/*
 * Turns one incremental change of a part into an SQL statement for the part table. The JSON
 * constructor of SubmodelDefinition reads the new row, and ChangeStatement builds the statement
 * from it. The method only builds and logs: it neither runs the statement nor touches the rows
 * kept in memory.
 */
namespace Kelto.Module;

public sealed partial class SubmodelDefined
{
    /// <summary>The statement for a changed part; the parent in the layer tree is left as it is.</summary>
    public SqlStatement GetSqlByUpdateData(IncrementalDataDefinition incrementalDataDefinition)
    {
        if (incrementalDataDefinition.Data is not { } data || incrementalDataDefinition.Type.Length == 0)
        {
            return SqlStatement.None;
        }

        var part = new SubmodelDefinition(data);
        // The old name lets a renamed part be found: with old "A" and new "B", "A" is passed last.
        // A blank old name falls back to the new one.
        string oldName = incrementalDataDefinition.Old.TextOf(PrimaryKey);
        SqlStatement statement = ChangeStatement.Make(
            submodel,
            incrementalDataDefinition.Type,
            [
                ("sm_name", part.sm_name), ("sm_ch_name", part.sm_ch_name), ("sm_en_name", part.sm_en_name),
                ("sm_description", part.sm_description), ("right_menu_name", part.right_menu_name), ("layer", part.layer),
                ("partion_name", part.partion_name), ("rm_id", part.rm_id), ("position", part.position), ("parent", part.parent),
                ("support_solo", part.support_solo), ("label", part.label), ("update_time", part.update_time),
            ],
            PrimaryKey,
            part.sm_name,
            string.IsNullOrWhiteSpace(oldName) ? part.sm_name : oldName);
        kelto_log.kelto_write_log("SubmodelDefinition--sql---" + statement);
        return statement;
    }
}

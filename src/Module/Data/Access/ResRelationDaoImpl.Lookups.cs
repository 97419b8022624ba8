/*
 * Answers small questions about models and acupoints from the content database, fetches the model
 * library from the content server and moves older bookmarks to newer names. The database methods
 * hand one statement and its values to ContentRows, which opens, reads and closes, so they need no
 * order among themselves. Only GetModelLibList uses the network. Convert3DToCorvalis changes the
 * objects passed to it, by the two relation tables that ModelRelationAll and NounRelationAll read.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Single names, searches by name, the model library and the bookmarks of the older edition.</summary>
public sealed partial class ResRelationDaoImpl
{
    public string getGDBZChName(string modelName) =>
        ContentRows.FirstText("select videoChName from acu_bzgd where modelName = ?", modelName);

    public string getDongAcuGDBZChName(string modelName) =>
        ContentRows.FirstText("select chName from acu_dong_gdfc where modelName = ?", modelName);

    public string getJinLuoName(string acuMessage) =>
        ContentRows.FirstText("select jl_name from acu_jl_buwei where jl_no = ?", acuMessage);

    /// <summary>
    /// Without a row FirstText gives an empty string, so there is text for Replace to work on;
    /// double quotes are taken out of what is stored.
    /// </summary>
    public string getModelNote(string smName) =>
        ContentRows.FirstText("select sm_description from kevr_submodel where sm_name = ?", smName).Replace("\"", "");

    public List<Dictionary<string, object?>> getFaultRGBList(string pouMianNo) =>
        ContentRows.Maps("select no, rgb_key, name from acu_fault_rgb where no = ? order by fy_name", pouMianNo);

    /// <summary>
    /// An empty key would become the pattern "%%", which fits every name, so it is answered without
    /// asking the database.
    /// </summary>
    public List<Dictionary<string, object?>> LikeSubmodel(string keyName) =>
        keyName.Length == 0 ? [] : ContentRows.Maps(
            "select sm_name, ch_name as sm_ch_name from kevr_pc_search where ch_name like ? limit 100", $"%{keyName}%");

    /// <summary>
    /// The prefix is sought anywhere in sm_name, not just at its start, and an empty one sets no
    /// limit. "is not" keeps the rows whose label is null, which "&lt;&gt;" would drop.
    /// </summary>
    public List<Dictionary<string, object?>> LikeSubmodelByprefix(string prefix, string keyName) =>
        keyName.Length == 0 ? [] : ContentRows.Maps(
            """
            select sm_name, sm_ch_name from kevr_submodel
            where sm_name like ? and sm_ch_name like ? and label is not '口腔剖面' order by rowid limit 100
            """,
            $"%{prefix}%",
            $"%{keyName}%");

    public List<Dictionary<string, object?>> getSubmodelList(string key) =>
        ContentRows.Maps("select sm_name, sm_ch_name from check_submodel where right_menu_name = ?", key);

    public void saveErrData(string smName, string reamrk) =>
        ContentRows.Run("insert into check_error (sm_name, remark) values (?, ?)", smName, reamrk);

    /// <summary>
    /// The left join keeps a reported error whose part is not in kevr_submodel; its name columns
    /// are then null.
    /// </summary>
    public List<Dictionary<string, object?>> getErrorList() =>
        ContentRows.Maps(
            """
            select error.sm_name, part.sm_ch_name, part.right_menu_name, error.remark
            from check_error error left join kevr_submodel part on error.sm_name = part.sm_name order by error.rowid
            """);

    public async Task<ModelLibrary?> GetModelLibList()
    {
        JsonAnswer answer = await HttpHelper.HTTPJsonGet(ServerAddresses.Current.Content + "corvalis/230/CorvalisModelPC.json");
        // Null means that the answer could not be read or reported no success; a library without
        // models is still an object.
        if (answer.Read() is not { } library || !library.IsSuccess())
        {
            return null;
        }

        // A lookup gives an empty sequence for an unknown key, so a missing "List" or group name
        // leads to empty groups and not to an exception.
        var models = (library["List"] as JsonArray ?? []).ToLookup(
            item => item.TextOf("fy_name"),
            item => new LibraryModel(item.PlainOf("model_name"), item.PlainOf("icon_url"), item.PlainOf("app_id"), item.PlainOf("type_name")));
        return new ModelLibrary(
            [.. models["基础模型"].GroupBy(model => model.type_name)],
            [.. models["临床应用"].GroupBy(model => model.type_name)]);
    }

    /// <summary>The same bookmarks, changed; what has no successor stays as it is.</summary>
    public List<BookMarkEntity>? Convert3DToCorvalis(List<BookMarkEntity> list)
    {
        // An empty list is answered with null, so callers must check before using the result.
        if (list.Count == 0)
        {
            return null;
        }

        ModelRelationAll(out List<ModelRelation3D> parts);
        NounRelationAll(out List<NounRelation3D> nouns);
        foreach (BookMarkEntity entity in list)
        {
            if (entity.Bookmark is { appid.Length: > 0 } mark)
            {
                // The first fitting row counts. With a row that leads from "A1" to "B7", the id
                // "A1" becomes "B7"; without a row, or with a null successor, "A1" stays.
                mark.appid = nouns.Find(noun => noun.appid_3d == mark.appid)?.noun_corvalis ?? mark.appid;
            }

            foreach (mm part in (entity.Mark3D?.mms ?? []).Where(part => part.name.Length > 0))
            {
                part.name = parts.Find(known => known.model_name_3d == part.name)?.model_name_corvalis ?? part.name;
            }
        }

        // The list is new but holds the caller's own entities, which now carry the changed names.
        return [.. list];
    }

    internal static void ModelRelationAll(out List<ModelRelation3D> list) =>
        list = ContentRows.Read<ModelRelation3D>("select * from kevr_relation_model_3d");

    internal static void NounRelationAll(out List<NounRelation3D> list) =>
        list = ContentRows.Read<NounRelation3D>("select * from kevr_noun_relation_3d");
}

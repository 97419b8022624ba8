/*
 * Shows the contents of a treatment field as tiles, drawn by the base class's Show. zl_dv_list
 * loads the structures of its category and zl_sjky the regions of its field, except for entrapped
 * nerves, where the record itself is the one tile. After a request, the result tells whether the
 * answer held any records. Clicks end in MoLkHomeDefined.GotoView, for structures by way of
 * DvDefine.GotoStruct.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_MOLK;

/// <summary>Contents of a field of treatment as tiles.</summary>
public abstract class TreatmentList : HomeSubContent
{
    [BindingPath]
    private readonly UiList _list = null!;

    /// <summary>
    /// Skips null records and those whose "ignore" reads exactly "True". The two names say which
    /// fields hold the tile's text and icon, as each answer has its own.
    /// </summary>
    protected void Show(IEnumerable<JsonNode?> records, string name, string icon, Action<JsonNode> open) => _list.Fill(
        records.OfType<JsonNode>().Where(static record => record.TextOf("ignore") != "True"),
        (tile, record) => tile.Show(record, name, icon, () => open(record)));
}

/// <summary>The structures of a category of acupuncture.</summary>
[CustomGComponent("MOLKHome", "zl_dv_list")]
public sealed class zl_dv_list : TreatmentList
{
    protected override void Fill(JsonNode record) => new ServerContent(
        this, (done, failed) => DvDefine.RequestDvStructData(record, done, failed), answer =>
        {
            JsonArray structures = answer.ListOf("structs");
            Show(structures, "struct_name", "first_icon_url", DvDefine.GotoStruct);
            return structures.Count > 0;
        }).Load();
}

/// <summary>Entrapped nerves are one content; ultrasound has one for each region.</summary>
[CustomGComponent("MOLKHome", "zl_sjky")]
public sealed class zl_sjky : TreatmentList
{
    private const string Entrapment = "神经卡压";

    protected override void Fill(JsonNode record)
    {
        string field = record.TextOf("modelName");
        if (field == Entrapment)
        {
            Show([record], "modelName", "modelIcon", static _ => MoLkHomeDefined.Instance.GotoView(Entrapment, "SJKY00001", ""));
            // Returns before the request, since this field needs nothing from the server.
            return;
        }

        // The field's name is both the request's parameter and, on a click, the title passed to
        // GotoView.
        new ServerContent(this, (done, failed) => ZlDefine.RequestZlData(field, done, failed), answer =>
        {
            JsonArray regions = answer.ListOf("treeList").FirstOrDefault().ListOf("children");
            Show(regions, "amChName", "iconUrl", region => Open(field, region.TextOf("amNo")));
            return regions.Count > 0;
        }).Load();
    }

    private static void Open(string field, string appId)
    {
        // Only ids with this exact beginning open: "CS00012" does, "CS10001" doesn't, and a click
        // on such a tile has no effect.
        if (appId.StartsWith("CS000", StringComparison.Ordinal))
        {
            MoLkHomeDefined.Instance.GotoView(field, appId, "");
        }
    }
}

/*
 * Turns the body's parts, groups, muscle unions and layer menus into rows for RowWriter. Write
 * goes first over the parts, wholes and own parts, then over the meshes with their templates, and
 * then calls WriteGroups, WriteUnions and WriteMenus. Groups and unions go into the same table and
 * draw from one counter of RowWriter, so the order of these calls decides their numbers.
 * LayerMenus decides the place of a part, both in its own row and in the menu rows.
 */
using System.Globalization;
using Kelto.Module;

namespace Kelto.Content;

/// <summary>Parts, their groups and templates, and the layers of the menus.</summary>
public static class PartRows
{
    public static void Write(string root, Body body, RowWriter rows)
    {
        // Turns each comma-separated model_list inside out, so that a parent can be looked up by
        // part. A part may stand in the table once: a second mention, even under the same parent,
        // makes ToDictionary throw.
        var parents = Table.Read(Path.Combine(root, "content/rows/tables/kevr_submode_parent.tsv")).Rows
            .SelectMany(row => row["model_list"].Split(',').Select(part => (part, parent: row["parent"])))
            .ToDictionary(pair => pair.part, pair => pair.parent);
        // Own parts without a Chinese name get no row, and of those whose names are equal after
        // GetModelNameWithNoPrefix the first stands for the rest.
        BodyPart[] own = [.. body.Own.Where(part => part.Chinese.Length > 0).DistinctBy(part => PublicTools.GetModelNameWithNoPrefix(part.Name))];
        foreach (BodyPart part in body.Parts.Concat(body.Wholes).Concat(own))
        {
            (int menu, int layer) = LayerMenus.PlaceOf(part) ?? (0, 0);
            // A part without a place in the menus gets menu 0 and layer 0. The position mirrors x,
            // and the invariant culture keeps the decimal point: a centre at (0.1, 1.25, -0.03) is
            // written as (-0.100, 1.250, -0.030).
            rows.Add("kevr_submodel", new
            {
                sm_name = part.Name,
                sm_ch_name = part.Chinese,
                sm_en_name = part.English,
                sm_description = body.Text(part, "description"),
                right_menu_name = LayerMenus.SystemName(part),
                layer,
                partion_name = part.Region,
                rm_id = menu,
                position = part.IsRegion ? "" : string.Create(
                    CultureInfo.InvariantCulture, $"({-part.Centre.X:0.000}, {part.Centre.Y:0.000}, {part.Centre.Z:0.000})"),
                parent = parents.GetValueOrDefault(part.Name, ""),
                layer_parent_name = part.Group,
                support_solo = part.IsRegion || part.System.Length == 0 ? "n" : "y",
                label = "",
                update_time = "",
            });
        }

        foreach (BodyPart mesh in body.Meshes)
        {
            rows.Add("kevr_template", new { template_name = mesh.Template, model_name = mesh.Name });
        }

        WriteGroups(body, rows);
        WriteUnions(root, body, rows);
        WriteMenus(body, rows);
    }

    private static void WriteGroups(Body body, RowWriter rows)
    {
        foreach (BodyPart group in body.Groups)
        {
            int id = rows.NextId("res_model_parent");
            rows.Add("res_model_parent", new
            {
                id,
                name = group.Name,
                ch_name = group.Chinese,
                en_name = group.English,
                description = body.Text(group, "description"),
                parent_name = group.Group,
                sort = id,
                load_model_list = Names(body.Expand(group.Name)),
            });
        }
    }

    private static void WriteUnions(string root, Body body, RowWriter rows)
    {
        foreach (MuscleUnion union in MuscleUnion.Read(root, body))
        {
            // Continues the numbers of WriteGroups: if the groups end at 40, the first union gets
            // 41, in id and sort alike.
            int id = rows.NextId("res_model_parent");
            rows.Add("res_model_parent", new
            {
                id,
                name = union.Name,
                ch_name = union.Chinese,
                en_name = union.English,
                description = union.Description,
                parent_name = "",
                sort = id,
                load_model_list = Names(union.Parts),
            });
        }
    }

    private static void WriteMenus(Body body, RowWriter rows)
    {
        foreach (LayerMenu menu in LayerMenus.All)
        {
            rows.Add("kevr_right_menu", new { rm_id = menu.Id, rm_name = menu.Name, normal_img = menu.Icon });
            // A part without a place yields null, which equals no menu's number, so it drops out
            // before the grouping reads Value.
            var layers = body.Parts.Where(part => LayerMenus.PlaceOf(part)?.Menu == menu.Id)
                .GroupBy(part => LayerMenus.PlaceOf(part)!.Value.Layer).OrderBy(layer => layer.Key);
            foreach (IGrouping<int, BodyPart> layer in layers)
            {
                rows.Add("kevr_RightMenuData", new
                {
                    id = rows.NextId("kevr_RightMenuData"),
                    rm_id = menu.Id,
                    layer_no = layer.Key,
                    model_list = Names(layer),
                    rm_name = menu.Name,
                    template_list = string.Join(",", layer.Select(part => part.Template).Distinct()),
                });
            }
        }
    }

    private static string Names(IEnumerable<BodyPart> parts) => string.Join(",", parts.Select(part => part.Name));
}

/*
 * Finds landmarks in kevr_bzjg, the coloured areas of kevr_rgb_split_img that stand for them, and
 * the materials of parts. Two keys tie the tables together: the colour and the pick mesh in
 * pengzhuangkuang. A pick mesh leads to its colour, and the colour to the landmarks that share it.
 * The class keeps no state; methods that accept a quoted list of names split it with Unquoted, so
 * that each name is bound to its own placeholder.
 */
namespace Kelto.Module;

public sealed class ResBzjgDaoImpl : ResBzjgDao
{
    /// <summary>
    /// The type limits only the rows returned; the inner look-up takes the mesh's colours from
    /// landmarks of any type.
    /// </summary>
    private const string SameColourAsMesh =
        "select * from kevr_bzjg where rgb in (select rgb from kevr_bzjg where pengzhuangkuang = ?) and type = ?";

    private const string OfColour = "select * from kevr_bzjg where rgb = ? and type = ?";

    public List<Dictionary<string, object?>> QueryBzjgBySmNameAndType(string smName, string type)
    {
        // A part held in pieces is widened to its whole group: "TunDaJi_L_01" gives two names,
        // hence two placeholders before the one for the type.
        string[] names = PartGroups.With(smName);
        return ContentRows.Maps(
            $"""
            select id, sm_name, sm_ch_name, sm_en_name, model_no as mode_no, r, g, b, description, camera_params,
                   high_r, high_g, high_b, type, res_fy_id, img_url
            from kevr_bzjg where sm_name in ({SqlStatement.Places(names.Length)}) and type = ? order by rowid
            """,
            [.. names, type]);
    }

    public List<KevrBzjg>? queryKevrBzjg(string? pzk, string? smName, string? rgb, string splitType)
    {
        // A given pick mesh takes precedence, and smName and rgb are then ignored.
        if (!StringUtils.isNull(pzk))
        {
            return queryKevrBzjgsByPzk(pzk, splitType);
        }

        if (StringUtils.isNull(smName) || StringUtils.isNull(rgb))
        {
            return null;
        }

        kelto_log.kelto_write_log(OfColour);
        // Rows are chosen by colour and type; smName is not part of the query.
        return ContentRows.Read<KevrBzjg>(OfColour, rgb, splitType);
    }

    public List<KevrBzjg>? queryKevrBzjgsByPzk(string? pzk, string splitType)
    {
        // Null means that no key was given; an empty list means that nothing matched.
        if (StringUtils.isNull(pzk))
        {
            return null;
        }

        kelto_log.kelto_write_log(SameColourAsMesh);
        return ContentRows.Read<KevrBzjg>(SameColourAsMesh, pzk, splitType);
    }

    /// <summary>
    /// The inner join leaves out parts that have no material of this type.
    /// </summary>
    public List<ModelMatRelation> GetRelationsByType(string type) =>
        ContentRows.Read<ModelMatRelation>(
            """
            select part.sm_name, mat.normal_mat, mat.higtlight_mat, mat.translucent_mat
            from kevr_model_part part join part_mat mat on part.part_name = mat.part_name where mat.type = ? order by part.rowid
            """,
            type);

    public KevrRgb queryKevrRgb(string pzkOrRgb, string splitType)
    {
        // A column name cannot be bound as a value, so it is put into the text; it is one of these
        // two literals and never the argument itself. A key such as "H_x" reads s_load_model_list,
        // any other q_load_model_list.
        string loads = pzkOrRgb.StartsWith("H_", StringComparison.Ordinal) ? "s_load_model_list" : "q_load_model_list";
        // The key may be a pick mesh or either colour of kevr_rgb, so it is bound three times. The
        // left join keeps an area without a muscle row, whose muscle columns are then null. There
        // is no order, so if several rows match, which one is returned is not fixed.
        string statement =
            $"""
            select a.*, b.*, b.{loads} as sq_load_model_list
            from kevr_rgb_split_img a left join kevr_rgb b on a.rgb = b.qrgb or a.rgb = b.zrgb
            where (a.pengzhuangkuang = ? or b.qrgb = ? or b.zrgb = ?) and a.split_type = ? limit 1
            """;
        kelto_log.error_log(statement);
        return ContentRows.Read<KevrRgb>(statement, pzkOrRgb, pzkOrRgb, pzkOrRgb, splitType).FirstOrDefault() ?? new KevrRgb();
    }

    public string querypzkBySmName(string smName, string type, bool isMuilt)
    {
        string[] names = isMuilt ? Unquoted(smName) : [smName];
        // Rows without a mesh are left out, so they add no empty places between commas; double
        // quotes inside a stored value are removed.
        return string.Join(",", ContentRows.Read(
            row => row.Text(0).Replace("\"", ""),
            $"""
            select pengzhuangkuang from kevr_bzjg
            where sm_name in ({SqlStatement.Places(names.Length)}) and type = ? and pengzhuangkuang is not null order by rowid
            """,
            [.. names, type]));
    }

    public List<ModelRelationMat> queryReplaceModelMatList(string smNames, string type)
    {
        string[] names = Unquoted(smNames);
        // The distinct inner query keeps landmarks that share part and mesh from repeating the
        // same material. Here the type is that of the area, not of the landmark.
        return ContentRows.Read<ModelRelationMat>(
            $"""
            select mark.sm_name, area.material_name
            from (select distinct pengzhuangkuang, sm_name from kevr_bzjg where sm_name in ({SqlStatement.Places(names.Length)})) mark
            join kevr_rgb_split_img area on mark.pengzhuangkuang = area.pengzhuangkuang where area.split_type = ?
            """,
            [.. names, type]);
    }

    public List<ModelRelationMat> queryReplaceModelMatsBysmNames(string smNames, string type)
    {
        string[] names = Unquoted(smNames);
        // Here the material name is taken from the landmark's own high_r, and the type is the
        // landmark's; no coloured area is involved.
        return ContentRows.Read<ModelRelationMat>(
            $"select distinct sm_name, high_r as material_name from kevr_bzjg where sm_name in ({SqlStatement.Places(names.Length)}) and type = ?",
            [.. names, type]);
    }

    /// <summary>
    /// "'A', 'B'" becomes A and B. Spaces are trimmed before quotes, since a leading space would
    /// shield the quote behind it. An empty text gives one empty name, so there is at least one
    /// placeholder.
    /// </summary>
    private static string[] Unquoted(string names) => [.. names.Split(',').Select(name => name.Trim().Trim('\''))];
}

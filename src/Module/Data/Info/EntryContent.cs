/*
 * Turns a group of menu entries into the Content class that fits their menu type. Make chooses by
 * type: texts, single videos, supplies and muscle ends use only the first entry, motions and video
 * lists use the whole group, and landmarks and tooth sections use the rows stored inside the first
 * entry. Those rows are dictionaries by column name, read through the small helpers. A null result
 * means there is nothing to open, so callers must expect it.
 */
namespace Kelto.Module;

/// <summary>Makes what a menu opens from its entries.</summary>
internal static class EntryContent
{
    /// <summary>None for a kind that no panel opens, and for landmarks without a camera.</summary>
    public static Content? Make(string type, EntryGroup group, string modelName)
    {
        // Read before the type is looked at, so the group needs at least one entry even for a kind
        // that gives null.
        InfoEntry first = group[0];
        return type switch
        {
            MenuType.text => new TextContent { text = first.Text },
            MenuType.SSP => Ends(first.content as Dictionary<string, object?>),
            MenuType.gongxue or MenuType.zhipei => new XGSJContent
            {
                highModelName = modelName,
                title = StringUtils.ToStr(first.title),
                camera_params = first.icon_url, // these entries keep their camera there
                moedl_list = first.Text,
            },
            MenuType.video => new SingleVideoContent
            {
                icon_url = StringUtils.ToStr(first.icon_url),
                video_url = first.Text,
                title = StringUtils.ToStr(first.title),
            },
            MenuType.animation => Motions(group),
            MenuType.videoList or MenuType.GN or MenuType.LS or MenuType.DL => Videos(group),
            MenuType.NBZ or MenuType.NJG or MenuType.NXT or MenuType.BZ or MenuType.JG or MenuType.XT => Landmarks(Rows(first)),
            MenuType.KQPM => new OralPouMianContent { oralList = [.. Rows(first).Select(Section)] },
            _ => null,
        };
    }

    /// <summary>
    /// Content of another type counts as no rows: landmarks then give null, but tooth sections give
    /// a content with an empty list.
    /// </summary>
    private static List<Dictionary<string, object?>> Rows(InfoEntry entry) => entry.content as List<Dictionary<string, object?>> ?? [];

    /// <summary>
    /// A column missing from the row is treated like one that holds null, so a query may bring
    /// fewer columns without an exception here.
    /// </summary>
    private static string Text(Dictionary<string, object?> row, string column) => StringUtils.ToStr(row.GetValueOrDefault(column));

    /// <summary>Camera texts are JSON and keep their quotes.</summary>
    private static string Camera(Dictionary<string, object?> row) => row.GetValueOrDefault("camera_params")?.ToString() ?? "";

    /// <summary>
    /// One motion for each entry, in group order; entries with the same number are not merged. The
    /// number is the entry's text.
    /// </summary>
    private static AnimationContent Motions(EntryGroup group)
    {
        var content = new AnimationContent
        {
            title = MultiLanguageSystem.Instance.GetTxtContent(119),
            animationList =
            [
                .. group.Select(entry => new Animation
                {
                    am_icon_url = StringUtils.ToStr(entry.icon_url), am_name = StringUtils.ToStr(entry.title), am_no = entry.Text,
                }),
            ],
        };
        return content;
    }

    /// <summary>
    /// The heading goes into the base title, which VideoListContent does not hide, while each Video
    /// sets its own title.
    /// </summary>
    private static VideoListContent Videos(EntryGroup group) => new()
    {
        title = MultiLanguageSystem.Instance.GetTxtContent(118),
        vodeoList =
        [
            .. group.Select(entry => new Video
            {
                icon_url = StringUtils.ToStr(entry.icon_url), title = StringUtils.ToStr(entry.title), video_url = entry.Text,
            }),
        ],
    };

    /// <summary>
    /// Of three rows with one lacking a camera, two landmarks remain; if all lack it, the result is
    /// null and not an empty list.
    /// </summary>
    private static BZJGXTContent? Landmarks(List<Dictionary<string, object?>> rows)
    {
        // Text serves only to test for a camera here; the value that is kept comes from Camera,
        // which leaves the quotes in place.
        List<BZJGXT> shown = [.. rows.Where(row => Text(row, "camera_params").Length > 0).Select(Landmark)];
        return shown.Count == 0 ? null : new BZJGXTContent { BZJGXTList = shown };
    }

    /// <summary>
    /// The landmark's own BZJGXTList stays null here, since the panels set it.
    /// </summary>
    private static BZJGXT Landmark(Dictionary<string, object?> row) => new()
    {
        id = Text(row, "id"),
        sm_name = Text(row, "sm_name"),
        sm_ch_name = Text(row, "sm_ch_name"),
        sm_en_name = Text(row, "sm_en_name"),
        mode_no = Text(row, "mode_no"),
        r = Text(row, "r"),
        g = Text(row, "g"),
        b = Text(row, "b"),
        description = Text(row, "description"),
        camera_params = Camera(row),
        high_r = Text(row, "high_r"),
        high_g = Text(row, "high_g"),
        high_b = Text(row, "high_b"),
        type = Text(row, "type"),
        res_fy_id = Text(row, "res_fy_id"),
        img_url = Text(row, "img_url"),
    };

    /// <summary>
    /// Unlike landmarks, a section without a camera is kept, with empty camera text.
    /// </summary>
    private static Oral Section(Dictionary<string, object?> row) => new()
    {
        sm_name = Text(row, "sm_name"),
        model_name = Text(row, "model_name"),
        model_type = Text(row, "model_type"),
        camera_params = Camera(row),
    };

    /// <summary>
    /// Expects a single row and not a list; without one there is no content, while missing columns
    /// still give an object.
    /// </summary>
    private static SSPContent? Ends(Dictionary<string, object?>? row) => row is null ? null : new SSPContent
    {
        mod_name = Text(row, "mod_name"),
        ch_name = Text(row, "ch_name"),
        en_name = Text(row, "en_name"),
        load_model_list = Text(row, "load_model_list"),
        start_model = Text(row, "start_model"),
        qr = Text(row, "qr"),
        qg = Text(row, "qg"),
        qb = Text(row, "qb"),
        stop_model = Text(row, "stop_model"),
        zr = Text(row, "zr"),
        zg = Text(row, "zg"),
        zb = Text(row, "zb"),
        start_desc = Text(row, "start_desc"),
        stop_desc = Text(row, "stop_desc"),
        camera_params = Camera(row),
    };
}

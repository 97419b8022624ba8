using System.Globalization;

namespace Kelto.Content;

/// <summary>What a search finds, and the words that lead there.</summary>
public sealed class SearchRows(RowWriter rows)
{
    private readonly Sounds sounds = new();

    public void WriteParts(Body body)
    {
        foreach (BodyPart part in body.Parts.Where(part => !part.IsRegion))
        {
            rows.Add("kevr_pc_search", new { sm_name = part.Name, ch_name = part.Chinese });
            LayerMenu menu = LayerMenus.All.First(menu => menu.Id == LayerMenus.PlaceOf(part)!.Value.Menu);
            string system = LayerMenus.SystemName(part) switch { "骨连结" => "骨连结", "动脉" or "静脉" => "心血管系统", var name => name + "系统" };
            Add(new Found(part.Chinese, "model_single", part.PlainChinese, $"{part.English},{Capitalised(part.English)}", part.Name)
            {
                AppId = "JCMXST001M", AppName = "男性全身", Number = part.Name, Class = system, Icon = menu.Icon, Module = "男性结构", Kind = "结构",
            });
        }
    }

    public void WriteNouns(string root)
    {
        foreach (Table.Row noun in Table.Read(Path.Combine(root, "content/rows/nouns.tsv")).Rows
            .Where(noun => noun["deleted"].Length == 0 && noun["scene"] is not ("NULL" or "OLD_VIEW" or "FBX_TOOL") && noun["number"] != "XIAOREN"))
        {
            AddNoun(noun["number"], noun["name"], noun["scene"], noun["number"]);
        }

        foreach (Table.Row other in Table.Read(Path.Combine(root, "content/rows/tables/kevr_noun_relation.tsv")).Rows.Where(row => row["is_delete"] == "n"))
        {
            AddNoun(other["nounNo"], other["nounName"], other["sceneType"], other["relationNo"]);
        }
    }

    public void WriteAcupoint(string chinese, string alias, string spelling, string ball, string meridianNo, string meridian) =>
        Add(new Found(chinese, "acu_single", chinese, alias, spelling)
        {
            AppId = meridianNo, AppName = meridian, Number = ball, Class = meridian, Icon = "/icon/acupoint.png", Module = "腧穴", Kind = "结构",
        });

    /// <param name="number">What opens it.</param>
    /// <param name="name">Its name.</param>
    /// <param name="scene">Its kind of scene.</param>
    /// <param name="shown">The number of what is seen, which has the picture.</param>
    private void AddNoun(string number, string name, string scene, string shown)
    {
        (string type, string label, string icon) = KindOf(scene);
        Add(new Found(name, type, name, "", "")
        {
            AppId = number, AppName = name, Number = "", Class = label, Icon = ModelPictures.IsDrawn(scene) ? ModelPictures.PathOf(shown) : icon,
            Module = label, Kind = "模型",
        });
    }

    /// <summary>Keywords are compared letter by letter, and keyboards begin a word with a capital.</summary>
    private static string Capitalised(string english) => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(english);

    private static (string Type, string Label, string Icon) KindOf(string scene) => scene switch
    {
        _ when scene.StartsWith("ACU", StringComparison.OrdinalIgnoreCase) || scene == "ANATOMY_TRAIN" => ("acu", "经络腧穴", "/icon/meridian.png"),
        "ALL_BONE_SIGN" or "TEXTBOOK_ALL_BONE_SIGN" => ("BZ", "骨性标志", "/icon/landmark.png"),
        "ALL_BONE_STRUCTRURE" or "TEXTBOOK_ALL_BONE_STRUCTRURE" => ("JG", "解剖结构", "/icon/structure.png"),
        "ALL_BONE_Form" or "TEXTBOOK_ALL_BONE_Form" => ("XT", "形态分部", "/icon/region.png"),
        "ALL_START_STOP" or "TEXTBOOK_ALL_START_STOP" => ("sign_ssp", "肌肉起止点", "/icon/points.png"),
        _ when scene.EndsWith("ANIMATION", StringComparison.Ordinal) || scene is "DZFX" or "DEEP_MOTION" or "GJYD" => ("animation", "运动", "/icon/motion.png"),
        "DetailSystem" => ("DetailSystem", "局部模型", "/icon/structure.png"),
        "LCJP_MODELS" or "KAYA" or "CFD" or "JGCS" => ("medical", "临床", "/icon/heart.png"),
        _ => ("model", "整体模型", "/icon/bone.png"),
    };

    private void Add(Found found)
    {
        (string pinyin, string initials) = sounds.Of(found.Name, found.Spelling);
        (string plainPinyin, string plainInitials) = sounds.Of(found.PlainName, found.Spelling);
        rows.Add("srch_keyword", new
        {
            res_name = found.Name,
            res_type = found.Type,
            keyword_list = string.Join(",", new[] { found.PlainName, found.Others, plainPinyin, plainInitials }.Where(word => word.Length > 0)),
            keyword_pinyin = pinyin,
            keyword_cqlszx = initials,
        });
        rows.Add("srch_res", new
        {
            res_name = found.Name,
            app_id = found.AppId,
            app_name = found.AppName,
            res_no = found.Number,
            classify = found.Class,
            res_icon = found.Icon,
            res_type = found.Type,
            moudle_name = found.Module,
            search_type = found.Kind,
        });
    }

    private sealed record Found(string Name, string Type, string PlainName, string Others, string Spelling)
    {
        public required string AppId { get; init; }

        public required string AppName { get; init; }

        public required string Number { get; init; }

        public required string Class { get; init; }

        public required string Icon { get; init; }

        public required string Module { get; init; }

        public required string Kind { get; init; }
    }
}

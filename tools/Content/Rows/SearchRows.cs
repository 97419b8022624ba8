/*
 * Fills srch_keyword and srch_res, with one row in each for an entry that can be found. The public
 * methods turn parts, landmarks, films, nouns, exercises, acupoints and names of scenes into a
 * Found, and Add works out its sounds, English and everyday words and inserts it. Add also notes
 * the entry's name and numbers in known, which WriteAcupoint and AddNamed consult to leave out
 * what is already there. Parts and landmarks therefore have to be written before acupoints, and
 * WriteSceneNames after them all, since it also queries tables written by then.
 */
namespace Kelto.Content;

/// <summary>What a search finds, and the words that lead there.</summary>
public sealed class SearchRows(RowWriter rows, string root, Body body)
{
    /// <summary>A larger group has a content of its own.</summary>
    private const int MostMembers = 30;

    /// <summary>
    /// A muscle with just a left and a right piece is not one of several pieces; from three pieces
    /// on it gets an entry as a whole.
    /// </summary>
    private const int BothSides = 2;

    /// <summary>Names that are found, and the parts to which they lead.</summary>
    private readonly HashSet<string> known = [];

    private readonly Sounds sounds = new();

    /// <summary>What the program shows in English for a name.</summary>
    private readonly Dictionary<string, string> english = ReadEnglish(root, body);

    private readonly (string Word, string Means)[] everyday =
    [
        .. Table.Read(Path.Combine(root, "content/rows/everyday-words.tsv")).Rows.Select(row => (row["word"], row["means"])),
    ];

    /// <summary>Muscles of several pieces as a whole, parts alone, and the groups of bones and muscles whose parts are found together.</summary>
    public void WriteParts()
    {
        // A union leads to all its parts at once, but its menu, icon and system come from the
        // first of them.
        foreach (MuscleUnion union in MuscleUnion.Read(root, body))
        {
            AddPart(union.Chinese, union.Parts[0], string.Join(",", union.Parts.Select(part => part.Name)), false);
        }

        // Pieces belong together when they share a text key, whatever their side: two heads on
        // both sides with one key make four pieces and a single entry.
        foreach (BodyPart[] pieces in body.Parts.Where(part => part.IsMuscle).GroupBy(body.TextKey).Select(muscle => muscle.ToArray())
            .Where(pieces => pieces.Length > BothSides))
        {
            AddPart(BodyPart.SharedName(pieces), pieces[0], string.Join(",", pieces.Select(part => part.Name)), false);
        }

        // Parts of this group open the woman's body in AddPart, the other ones the man's.
        HashSet<BodyPart> womans = [.. body.Expand("NvXingShengZhi")];
        foreach (BodyPart part in body.Parts.Where(part => !part.IsRegion))
        {
            rows.Add("kevr_pc_search", new { sm_name = part.Name, ch_name = part.Chinese });
            AddPart(part.Chinese, part, part.Name, womans.Contains(part));
        }

        foreach (BodyPart group in body.Groups)
        {
            BodyPart[] members = [.. body.Parts.Where(part => part.Group == group.Name)];
            // Direct members count, not those of groups below. Groups of 2 to 30 pass; a single
            // member would only repeat the part's own entry, and one member that is neither muscle
            // nor bone rules the group out.
            if (members.Length is > 1 and <= MostMembers && members.All(part => part.IsMuscle || part.System == "bone"))
            {
                AddPart(group.Chinese, members[0], string.Join(",", members.Select(part => part.Name)), false);
            }
        }
    }

    /// <summary>What can be felt or told apart on a bone; a right bone has the same as the left one.</summary>
    public void WriteLandmark(BodyPart bone, string type, string chinese, string english, string colour, string picture)
    {
        // Tests for the absence of _R rather than for a left side, so that unpaired bones are
        // written too.
        if (!bone.Name.Contains("_R", StringComparison.Ordinal))
        {
            Add(new Found(chinese, type, chinese, english, "")
            {
                AppId = "", AppName = bone.Name, Number = colour, Class = bone.PlainChinese, Icon = picture,
                Module = type switch { "BZ" => "骨性标志", "JG" => "骨性结构", _ => "形态分部" }, Kind = "结构",
            });
        }
    }

    public void WriteFilms()
    {
        foreach (Table.Row film in Table.Read(Path.Combine(root, "content/rows/sport-films.tsv")).Rows)
        {
            // The leading slash makes RowWriter put the content server before the path. Number 12
            // gives /film/sport/12 with .mp4 for the film and .png for its picture.
            string path = $"/film/sport/{film["number"]}";
            Add(new Found(film["title"], film["kind"] == "GN" ? "xtjp_sjcd" : "xtjp_yljj", film["title"], "", "")
            {
                AppId = film["number"], AppName = film["title"], Number = path + ".mp4", Class = "视频", Icon = path + ".png",
                Module = "视频", Kind = "图文",
            });
        }
    }

    public void WriteNouns()
    {
        foreach (Table.Row noun in Table.Read(Path.Combine(root, "content/rows/nouns.tsv")).Rows
            .Where(noun => noun["deleted"].Length == 0 && noun["scene"] is not ("NULL" or "OLD_VIEW" or "FBX_TOOL" or "JGCS_ANIMATION") && noun["number"] != "XIAOREN"))
        {
            AddNoun(noun["number"], noun["name"], noun["scene"], noun["number"]);
        }

        foreach (Table.Row other in Table.Read(Path.Combine(root, "content/rows/tables/kevr_noun_relation.tsv")).Rows
            .Where(row => row["is_delete"] == "n" && row["sceneType"].Length > 0)) // stages of a motion open nothing
        {
            // The noun's number opens the content, while relationNo only selects the picture.
            AddNoun(other["nounNo"], other["nounName"], other["sceneType"], other["relationNo"]);
        }
    }

    /// <summary>An exercise or a yoga pose, with the picture of its film.</summary>
    public void WriteExercise(string number, string name, string scene, string icon)
    {
        (string type, string label, _) = KindOf(scene);
        Add(new Found(name, type, name, "", "") { AppId = number, AppName = name, Number = "", Class = label, Icon = icon, Module = label, Kind = "图文" });
    }

    /// <summary>Trains of muscles pass places that are known as bones and landmarks.</summary>
    public void WriteAcupoint(Acupoint point, AcuLine line)
    {
        // Reads known, so the parts and landmarks must have been written before. Points of other
        // tables get their entry even if the name is known.
        if (point.Table != "train-points" || !known.Contains(point.Name))
        {
            // The spelling is what follows the last underscore of the pinyin cell; a cell without
            // an underscore is taken whole.
            Add(new Found(point.Name, SceneNames.Point, point.Name, $"{point.Row["alias"]},{point.Code}", point.Row["pinyin"].Split('_')[^1])
            {
                AppId = line.Number, AppName = line.Name, Number = point.Ball, Class = line.Name, Icon = "/icon/acupoint.png", Module = "腧穴", Kind = "结构",
            });
        }
    }

    /// <summary>All that scenes name and that nothing above leads to. Comes last, when the tables of all scenes are written.</summary>
    public void WriteSceneNames()
    {
        foreach (SceneNames scene in SceneNames.All)
        {
            // The first content of the kind, by id, stands for the whole kind. A kind listed in
            // SceneNames.All needs at least one row in kevr_noun, or the index throws.
            string[] content = rows.Ask("select nounNo, nounName from kevr_noun where sceneType = ? order by id limit 1", scene.Scene)[0];
            // Three cells of a name and two of the content make the five that AddNamed reads. The
            // JGCS query brings its own number and name of the content, which makes seven;
            // AddNamed takes the first five, so its own content wins.
            rows.Ask(scene.Names).ForEach(name => AddNamed(scene.Type, [.. name, .. content]));
        }

        rows.Ask(SceneNames.OwnParts).ForEach(part => AddNamed(SceneNames.Part, part));
    }

    /// <param name="cells">Chinese and English name, what is to be chosen, and number and name of the content.</param>
    private void AddNamed(string type, string[] cells)
    {
        // Either a known name or a known choice is enough to drop the row. Add notes what is
        // accepted here, so of several rows with the same name the first one wins, and the order
        // of SceneNames.All and of the queries matters.
        if (cells is [var chinese, var said, var chosen, var number, var name, ..] && !known.Contains(chinese) && !known.Contains(chosen))
        {
            Add(new Found(chinese, type, chinese, said, "")
            {
                AppId = number, AppName = name, Number = chosen, Class = name, Icon = "/icon/structure.png", Module = name, Kind = "结构",
            });
        }
    }

    /// <param name="number">What opens it.</param>
    /// <param name="name">Its name.</param>
    /// <param name="scene">Its kind of scene.</param>
    /// <param name="shown">The number of what is seen, which has the picture.</param>
    private void AddNoun(string number, string name, string scene, string shown)
    {
        (string type, string label, string icon) = KindOf(scene);
        // The icon of the kind is only used where ModelPictures draws no picture for this scene.
        Add(new Found(name, type, name, "", "")
        {
            AppId = number, AppName = name, Number = "", Class = label, Icon = ModelPictures.IsDrawn(scene) ? ModelPictures.PathOf(shown) : icon,
            Module = label, Kind = type == "medical" ? "文章" : "图文",
        });
    }

    private void AddPart(string chinese, BodyPart part, string names, bool isWomans)
    {
        // The part must have a place in one of the menus: without one, Value or First throws.
        // Regions are kept out by WriteParts for single parts.
        LayerMenu menu = LayerMenus.All.First(menu => menu.Id == LayerMenus.PlaceOf(part)!.Value.Menu);
        string system = LayerMenus.SystemName(part) switch { "骨连结" => "骨连结", "动脉" or "静脉" => "心血管系统", var name => name + "系统" };
        // A single part is recognised by its list of names being just its own. Only then does it
        // get the plain Chinese name as a further keyword and its own name as the spelling for
        // Sounds; a list of several names is no spelling.
        bool isOne = names == part.Name;
        Add(new Found(chinese, "model_single", isOne ? part.PlainChinese : chinese, "", isOne ? names : "")
        {
            AppId = isWomans ? "JCMXST001F" : "JCMXST001M", AppName = isWomans ? "女性全身" : "男性全身", Number = names, Class = system,
            Icon = menu.Icon, Module = isWomans ? "女性结构" : "男性结构", Kind = "结构",
        });
    }

    private static Dictionary<string, string> ReadEnglish(string root, Body body)
    {
        Dictionary<string, string> names = BodyWords.Read(root, body);
        // The words of the body come first and TryAdd keeps them, so a line here only fills a gap.
        // Lines without " = " are skipped, and a second " = " stays in the English text.
        foreach (string line in File.ReadLines(Path.Combine(root, "content/ui/SceneNames/words.en")))
        {
            if (line.Split(" = ", 2) is [var chinese, var said])
            {
                names.TryAdd(chinese, said);
            }
        }

        return names;
    }

    /// <summary>
    /// The order of the arms matters: a scene that begins with ACU, in any case, is a meridian
    /// scene even if it ends in ANIMATION. LCJP_ANIMATION falls under motion by its ending, while
    /// LCJP_MODELS is named as clinical. Unlisted scenes count as whole models.
    /// </summary>
    private static (string Type, string Label, string Icon) KindOf(string scene) => scene switch
    {
        _ when scene.StartsWith("ACU", StringComparison.OrdinalIgnoreCase) || scene == "ANATOMY_TRAIN" => ("acu", "经络腧穴", "/icon/meridian.png"),
        "ALL_BONE_SIGN" or "TEXTBOOK_ALL_BONE_SIGN" => ("sign", "骨性标志", "/icon/landmark.png"),
        "ALL_BONE_STRUCTRURE" or "TEXTBOOK_ALL_BONE_STRUCTRURE" => ("sign", "解剖结构", "/icon/structure.png"),
        "ALL_BONE_Form" or "TEXTBOOK_ALL_BONE_Form" => ("sign", "形态分部", "/icon/region.png"),
        "ALL_START_STOP" or "TEXTBOOK_ALL_START_STOP" => ("sign_ssp", "肌肉起止点", "/icon/points.png"),
        _ when scene.EndsWith("ANIMATION", StringComparison.Ordinal) || scene is "DZFX" or "DEEP_MOTION" or "GJYD" => ("animation", "运动", "/icon/motion.png"),
        "DetailSystem" => ("DetailSystem", "局部模型", "/icon/structure.png"),
        "LCJP_MODELS" or "KAYA" or "CFD" or "JGCS" => ("medical", "临床", "/icon/heart.png"),
        _ => ("model", "整体模型", "/icon/bone.png"),
    };

    private void Add(Found found)
    {
        // A list such as "A,B" makes A and B known one by one, so a part found within a muscle is
        // not added again by a scene. Empty pieces are left out, as an empty entry would make
        // AddNamed reject names that have nothing to choose.
        known.UnionWith([found.Name, .. found.Number.Split(',', StringSplitOptions.RemoveEmptyEntries)]);
        (string pinyin, string initials) = sounds.Of(found.Name, found.Spelling);
        (string plainPinyin, string plainInitials) = sounds.Of(found.PlainName, found.Spelling);
        // The means of an entry need only occur within the name, so one everyday word can lead to
        // many results and one result can get several words.
        IEnumerable<string> usual = everyday.Where(entry => found.Name.Contains(entry.Means, StringComparison.Ordinal)).Select(entry => entry.Word);
        // Empty texts may stand here, for instance where no English is known; they are filtered
        // out when the keywords are joined.
        string[] others = [found.PlainName, found.Others, english.GetValueOrDefault(found.Name, ""), plainPinyin, plainInitials];
        rows.Add("srch_keyword", new
        {
            res_name = found.Name,
            res_type = found.Type,
            keyword_list = string.Join(",", others.Concat(usual).Where(word => word.Length > 0)),
            keyword_pinyin = pinyin,
            keyword_cqlszx = initials,
        });
        // Carries the same res_name and res_type as the keyword row, so both have to be written
        // from the same Found.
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

    /// <summary>
    /// The required members make the compiler reject a caller that forgets a column; one that has
    /// nothing to say must pass an empty text.
    /// </summary>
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

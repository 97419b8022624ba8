/*
 * Cross-checks the installed package files against the database: template models, theme colours,
 * quiz data, cutting materials and recorded poses. The tests read a file through Package or Read,
 * collect names from the tables through Column or Parts, and compare the two as sets or sorted
 * lists. A mismatch usually means that a file and a table were not changed together.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Files beside the database name the same parts as its tables, and hold as much as their readers take.</summary>
public sealed class InstalledFilesTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no case sees another's
    /// copy, and Dispose releases it afterwards.
    /// </summary>
    private readonly ContentCopy content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void Every_template_holds_exactly_the_parts_that_the_tables_name()
    {
        HashSet<string> downloads = [.. Column("select ref_name from kevr_file_download")];
        // Both separators are split alike, so "A,B:C" gives A, B and C; empty pieces and repeats
        // are dropped.
        string[] wanted = [.. Column("select secondLoad from kevr_noun").SelectMany(list => list.Split(',', ':')).Where(name => name.Length > 0).Distinct()];
        Assert.NotEmpty(wanted);
        // Templates listed as downloads are skipped, since the package need not contain them.
        foreach (string template in wanted.Except(downloads))
        {
            byte[] file = File.ReadAllBytes(Package($"templates/{template}.glb"));
            // A binary glTF file has a 12-byte header, then the chunk's length at offset 12 and
            // its type at 16, so the JSON text begins at byte 20.
            JsonNode head = JsonNode.Parse(file.AsSpan(20, BitConverter.ToInt32(file, 12)))!; // the first chunk of the format
            IEnumerable<string> parts = head["nodes"]!.AsArray()
                .Where(node => node.In("extras").ListOf("components").Any(component => component.TextOf("key") == "Model"))
                .Select(node => node.TextOf("name"));
            // Sorting both sides makes order irrelevant, but a name that occurs twice on one side
            // still fails.
            Assert.Equal(KevrTemplateDefined.GetInstance().GetModelNames(template).Order(), parts.Order());
        }
    }

    [Theory]
    [InlineData("White")]
    [InlineData("Grey")]
    [InlineData("Black")]
    public void A_theme_has_every_numbered_colour(string ground)
    {
        foreach (string form in (string[])["H", "V"])
        {
            Assert.True(Read($"ThemeConfig/{ground}{form}.json")["colours"]!.AsArray().Count >= 103);
        }
    }

    [Fact]
    public void The_game_asks_for_parts_that_can_be_seen()
    {
        HashSet<string> parts = Parts();
        GameDataJson game = GameDataJson.Read(File.ReadAllText(Package("GameData.txt")))!;
        Assert.NotEmpty(game.questions);
        Assert.Equal("1", content.Ask($"select count(*) from kevr_noun where nounNo = '{game.challengeTollgate!.viewNo}'"));
        foreach (question question in game.questions)
        {
            string asked = question.modelNo!;
            // An empty hide text gives no names at all, so a question that hides nothing passes
            // the two checks on hidden parts.
            string[] hidden = question.hide!.Split(',', StringSplitOptions.RemoveEmptyEntries);
            Assert.Contains(asked, parts);
            Assert.Empty(hidden.Except(parts));
            Assert.DoesNotContain(asked, hidden);
        }
    }

    [Fact]
    public void Cut_organs_have_a_tissue()
    {
        JsonArray tissues = Read("Cut/CuttingConfig.json")["matList"]!.AsArray();
        string[] organs = [.. tissues.SelectMany(tissue => Texts(tissue!["ModelName"]))];
        string[] skin = Texts(Read("Cut/OneSideModel.json")["modelname"]);
        // A part listed under two tissues would make the distinct count smaller, so this keeps the
        // choice of tissue unambiguous.
        Assert.Equal(organs.Length, organs.Distinct().Count());
        Assert.Contains("GanZang", organs);
        Assert.Contains("PF_XiongBu_L", skin);
        Assert.Empty(organs.Concat(skin).Except(Parts()));
        Assert.All(tissues, tissue =>
        {
            Assert.NotNull(BuiltIn.Load<Texture>("Maps/" + tissue!["Mat_A"]));
            Assert.NotNull(BuiltIn.Load<Texture>("Maps/" + tissue["Mat_N"]));
        });
    }

    /// <summary>
    /// A pose is one line of 33 points with three numbers each, hence 99. Values that do not parse
    /// as numbers are not counted, so a damaged value fails just as a missing one does.
    /// </summary>
    [Fact]
    public void Every_recorded_pose_has_33_points() =>
        Assert.All(File.ReadAllLines(Package("3.txt")), pose => Assert.Equal(99, pose.Split(',').Count(value => float.TryParse(value, out _))));

    private static string[] Texts(JsonNode? list) => [.. list!.AsArray().Select(text => text!.GetValue<string>())];

    private static List<string> Column(string statement) => ContentRows.Read(row => row.Text(0), statement);

    private static HashSet<string> Parts() => [.. Column("select sm_name from kevr_submodel")];

    private string Package(string file) => content.World.Folders.InPackage(file);

    private JsonNode Read(string file) => JsonNode.Parse(File.ReadAllText(Package(file)))!;
}

/*
 * Writes the body's groups and parts as JSON trees, together with a short list of common models.
 * Branch builds a tree whose leaves join the pieces and sides of one structure, while Layers
 * builds a plainer one with each part on its own. The muscle tree is made from the study tree by
 * sorting its groups into regions. Some trees are written twice, once for the installed program
 * and once for the server.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kelto.Content;

/// <summary>Directories of the body that pages show as trees: installed with the program, and served anew by the server.</summary>
public static class DirectoryLists
{
    /// <summary>
    /// The relaxed encoder leaves Chinese characters as they are instead of escaping them. Leaves
    /// have null children, and the key is then left out.
    /// </summary>
    private static readonly JsonSerializerOptions plain = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    /// <summary>
    /// The order counts: Build takes the second entry as the muscles.
    /// </summary>
    private static readonly string[] studied = ["GuGeXiTong", "JiRouXiTong", "RenDaiXiTong"];

    /// <summary>What the care edition offers at first.</summary>
    private static readonly string[] common =
        ["JCMXST001M", "JCMXGG001M", "JCMXJR001M", "JCMXNZ001M", "JCMXMG001M", "JCMXSJ001M", "QX101PLUS"];

    /// <summary>
    /// The last column names groups directly below the muscles. A group that stands in no region is
    /// missing from the muscle trees.
    /// </summary>
    private static readonly (string Name, string Chinese, string[] Groups)[] regions =
    [
        ("TouJingJi", "头颈肌", ["TouMianJi", "JingJi"]),
        ("QuGanJi", "躯干肌", ["BeiJi", "XiongJi", "FuJi"]),
        ("ShangZhiJi", "上肢肌", ["JianJi", "ShangBiJi", "QianBiJi", "ShouJi"]),
        ("XiaZhiJi", "下肢肌", ["KuanJi", "DaTuiJi", "XiaoTuiJi", "ZuJi"]),
    ];

    /// <summary>
    /// The property names become the JSON keys, so renaming one changes the files that pages read.
    /// The same holds for Layer.
    /// </summary>
    private sealed record Node(string Name, string ChName, string LoadModelList, Node[]? Children);

    private sealed record Layer(string name, Layer[]? children);

    public static void Build(string root, string target)
    {
        var body = new Body(root);
        // A studied name that the body lacks stops the build here, as First throws.
        Node[] study = [.. studied.Select(name => Branch(body, body.Groups.First(group => group.Name == name)))];
        Node[] muscles = [Regions(study[1])];
        Write(new { List = study }, target, "StudyLayerData.json", "served/Study/400/StudyLayerData.json");
        Write(new { List = muscles }, target, "KfLayerData.json", "served/corvalis/SportKfLayer/400/KfLayerData.json");
        Write(new { List = muscles }, target, "sportLayer.json", "served/corvalis/SportKfLayer/400/SportLayerData.json");

        // The empty name asks for the groups that have no group above them. Parts are skipped at
        // that level.
        Write(new Layer("root", Layers(body, "")), target, "NewLayerData.json");

        Table.Row[] nouns = Table.Read(Path.Combine(root, "content/rows/nouns.tsv")).Rows;
        // The slash is cut because the icon path brings its own.
        string server = JsonDocument.Parse(File.ReadAllText(Path.Combine(root, "content/AppConfig/Network.json")))
            .RootElement.GetProperty("content").GetString()!.TrimEnd('/');
        // The order of the common numbers is kept, and each must stand in the table of nouns.
        var list = common.Select(number => nouns.First(noun => noun["number"] == number)).Select(noun => new
        {
            struct_name = noun["name"],
            first_icon_url = server + (ModelPictures.IsDrawn(noun["scene"]) ? ModelPictures.PathOf(noun["number"]) : "/icon/meridian.png"),
            app_id_new = noun["number"],
        });
        Write(new { list }, target, "common_model.json");
    }

    /// <summary>All groups of the body with their parts below them.</summary>
    private static Layer[] Layers(Body body, string group) =>
    [
        .. body.Groups.Where(inner => inner.Group == group).Select(inner => new Layer(inner.Name, Layers(body, inner.Name))),
        .. body.Parts.Where(part => group.Length > 0 && part.Group == group && !part.IsRegion).Select(part => new Layer(part.Name, null)),
    ];

    /// <summary>
    /// Calls itself for the groups inside and puts them before the parts. The model list holds
    /// everything that Expand finds for the group, so choosing a branch needs no walk through its
    /// children.
    /// </summary>
    private static Node Branch(Body body, BodyPart group)
    {
        Node[] groups = [.. body.Groups.Where(inner => inner.Group == group.Name).Select(inner => Branch(body, inner))];
        // Parts with one text key become a single leaf, so left and right don't stand twice in the
        // tree.
        Node[] parts = [.. body.Parts.Where(part => part.Group == group.Name).GroupBy(body.TextKey).Select(Whole)];
        return new Node(group.Name, group.Chinese, string.Join(",", body.Expand(group.Name).Select(part => part.Name)), [.. groups, .. parts]);
    }

    /// <summary>A muscle or bone with its pieces and both its sides, under the name that these share.</summary>
    private static Node Whole(IEnumerable<BodyPart> pieces)
    {
        BodyPart[] all = [.. pieces];
        // The first piece lends its model name to the leaf, while the model list names all pieces.
        return new Node(all[0].Name, BodyPart.SharedName(all), string.Join(",", all.Select(piece => piece.Name)), null);
    }

    /// <summary>The groups of muscles by the region they belong to; tendons alone are left out.</summary>
    private static Node Regions(Node muscles) => muscles with
    {
        Children =
        [
            .. regions.Select(region =>
            {
                // Keeps the order of the muscle tree, not that of the region's list. The node
                // above keeps its full model list, including groups that no region shows.
                Node[] groups = [.. muscles.Children!.Where(group => region.Groups.Contains(group.Name))];
                return new Node(region.Name, region.Chinese, string.Join(",", groups.Select(group => group.LoadModelList)), groups);
            }),
        ],
    };

    private static void Write(object content, string target, params string[] files)
    {
        foreach (string path in files.Select(file => Path.Combine(target, file)))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, JsonSerializer.Serialize(content, plain));
        }
    }
}

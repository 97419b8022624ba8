/*
 * Turns each row of the nerve table into tubes for three templates: the root alone, the root with
 * its further path, and one strand for each kind of fibre. The root is laid on the brain first and
 * then used for all three, so they coincide. The tables describe the right side, and Add mirrors
 * each tube for the left. Reached makes the fourth template, the organs, from a table of their
 * own.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// The cranial nerves below the brain, each with its way on, its kinds of fibre as strands of their own, and what it reaches
/// beyond the parts of the body.
/// </summary>
public sealed class CranialNerves : BodyContent
{
    /// <summary>By the numbers of the kinds in the table.</summary>
    private static readonly (string Chinese, string English, string Colour)[] fibres =
    [
        ("躯体运动纤维", "body motor fibres", "#D9363E"), ("一般内脏运动纤维", "organ motor fibres", "#F5B82E"),
        ("一般躯体感觉纤维", "body sense fibres", "#0FA3F2"), ("特殊躯体感觉纤维", "sight and hearing fibres", "#86D6F8"),
        ("一般内脏感觉纤维", "organ sense fibres", "#7BD88F"), ("特殊内脏感觉纤维", "smell and taste fibres", "#1B8A5A"),
        ("特殊内脏运动纤维", "face, jaw and throat motor fibres", "#FF7A59"),
    ];

    /// <summary>
    /// Names of shapes are matched to these by their beginning, so no key may be the beginning of
    /// another.
    /// </summary>
    private static readonly (string Key, string Chinese, string English, string Colour)[] organs =
    [
        ("SheTou", "舌", "tongue", "#D9747A"), ("XiuNianMo", "嗅黏膜", "olfactory mucosa", "#E7A08C"),
        ("NeiEr", "内耳", "inner ear", "#C9A6D8"), ("SaiXian", "腮腺", "parotid gland", "#E9B98A"),
    ];

    public override string[] Tables => ["cranial-nerves", "cranial-organs"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        var brain = new SurfaceSearch(new[] { "DaNao_L", "DaNao_R", "XiaoNao", "NaoGan" }.Select(part => body.Surfaces[part]));
        var (roots, paths, strands) = (new BodyTemplate("NaoShenJing"), new BodyTemplate("NSJ_LuJing"), new BodyTemplate("NSJ_XianWei"));
        PartLooks nerve = body.Looks.Of("cranial", "#EAC13C", 0.4f);
        foreach (Table.Row row in body.Table("cranial-nerves").Rows)
        {
            // Each branch is divided into four steps for each of its points, so 5 points give 20
            // steps. The finer course can follow the brain's surface between the points of the
            // table.
            Vector4[][] root = [.. PointLines.Read(row["root"]).Select(branch => Beside(brain, Curve.Through(branch, 4 * branch.Length)))];
            Add(roots, body, nerve, "NSJ", row["key"], root, (row["chinese"], row["english"]));
            // The path follows as it stands in the table; only the root is laid on the brain.
            Add(paths, body, nerve, "LJ", row["key"], [.. root, .. PointLines.Read(row["path"])], (row["chinese"] + "行程", "course of the " + row["english"]));
            // Numbers from 1 to 7, parted by single spaces. An empty entry or a number beyond the
            // list throws.
            int[] kinds = [.. row["fibres"].Split(' ').Select(int.Parse)];
            for (int i = 0; i < kinds.Length; i++)
            {
                var (chinese, english, colour) = fibres[kinds[i] - 1];
                // A strand's place around the nerve follows its position in the row, while its
                // colour follows its kind. So one kind has the same colour in all nerves.
                Add(strands, body, body.Looks.Of("fibre_" + kinds[i], colour, 0.4f), "XW", $"{row["key"]}_{kinds[i]}", Strand(root, i, kinds.Length),
                    ($"{row["chinese"]}{chinese}", $"{english} of the {row["english"]}"));
            }
        }

        return [roots, paths, strands, Reached(body)];
    }

    private static BodyTemplate Reached(BodyKit body)
    {
        var template = new BodyTemplate("NSJ_FenBu");
        // The tongue lies in the middle and is a single shape; the others are asked for once for
        // each side.
        Dictionary<string, Surface> shapes = body.Shapes(
            "cranial-organs", organs.SelectMany(organ => organ.Key == "SheTou" ? [organ.Key] : new[] { organ.Key + "_L", organ.Key + "_R" }));
        foreach ((string name, Surface surface) in shapes)
        {
            var (key, chinese, english, colour) = organs.First(organ => name.StartsWith(organ.Key, StringComparison.Ordinal));
            // "SheTou" equals its key and gets no side, while "NeiEr_L" gets the word for left.
            // Only the Chinese name tells the side.
            string side = name == key ? "" : name.EndsWith('L') ? "左" : "右";
            template.Add(body.Part(name, surface, body.Looks.Of("reached_" + key, colour, 0.7f)), side + chinese, english);
        }

        return template;
    }

    private static void Add(BodyTemplate template, BodyKit body, PartLooks looks, string prefix, string key, Vector4[][] branches, (string Chinese, string English) names)
    {
        // Built once and mirrored, so both sides match exactly. The prefix and the side begin the
        // name, as in "NSJ_R_" and the key.
        Surface right = Tubes.Make(key, branches);
        template.Add(body.Part($"{prefix}_R_{key}", right, looks), "右" + names.Chinese, "right " + names.English);
        template.Add(body.Part($"{prefix}_L_{key}", right.Mirrored(key), looks), "左" + names.Chinese, "left " + names.English);
    }

    /// <summary>Behind its first stretch a nerve lies on the brain, not in it.</summary>
    private static Vector4[] Beside(SurfaceSearch brain, Vector4[] course)
    {
        for (int i = 2; i < course.Length; i++)
        {
            Vector3 point = course[i].Place();
            // If the middle is closer to the surface than the nerve is thick, its wall would sink
            // in. With a thickness of 2, a point 1 mm below the surface is set 2 mm above it.
            // Points with no brain within 30 mm stay. The given array itself is changed.
            if (brain.Nearest(point, 30) is { } near && near.Above(point) < course[i].W)
            {
                course[i] = new Vector4(near.Place + (near.Normal * course[i].W), course[i].W);
            }
        }

        return course;
    }

    /// <summary>One of several strands that lie around the nerve's middle.</summary>
    private static Vector4[][] Strand(Vector4[][] root, int number, int count)
    {
        if (count == 1)
        {
            return root;
        }

        (float sine, float cosine) = MathF.SinCos((MathF.Tau * number / count) + 0.4f);
        // The offset points the same way along the whole nerve, so strands run side by side
        // without twisting. Two strands lie opposite each other, at 0.4 and 0.4 + π. With a
        // thickness of 2 each becomes 1.24 thick and lies up to 1.7 mm aside in X.
        return [.. root.Select(branch => branch.Select(point =>
            new Vector4(point.Place() + (new Vector3(cosine, sine * 0.5f, sine) * point.W * 0.85f), point.W * 0.62f)).ToArray())];
    }
}

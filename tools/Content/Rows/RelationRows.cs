namespace Kelto.Content;

/// <summary>The bones that a muscle moves: they come along when the muscle is shown on its own.</summary>
public static class RelationRows
{
    public static void Write(string root, Body body, RowWriter rows)
    {
        ILookup<string, BodyPart> bones = NamesOfBones(root, body);
        foreach (BodyPart muscle in body.Parts.Where(part => part.System == "muscle"))
        {
            string ends = body.Text(muscle, "origin") + " " + body.Text(muscle, "insertion");
            string[] related =
            [
                .. bones.Where(named => ends.Contains(named.Key)).SelectMany(named => named)
                    .Where(bone => SideOf(bone) is '-' || SideOf(muscle) is '-' || SideOf(bone) == SideOf(muscle))
                    .Select(bone => bone.Name).Distinct(),
            ];
            if (related.Length > 0)
            {
                rows.Add("kevr_submodel_relation", new { sm_name = muscle.Name, related_models = string.Join(',', related) });
            }
        }
    }

    /// <summary>Bones by their own names, and by those of their landmarks that no other bone has: the texts use both.</summary>
    private static ILookup<string, BodyPart> NamesOfBones(string root, Body body)
    {
        BodyPart[] bones = [.. body.Parts.Where(part => part.System == "bone")];
        ILookup<string, string> known = Table.Read(Path.Combine(root, "content/rows/landmarks.tsv")).Rows
            .ToLookup(row => row["bone"], row => row["chinese"]);
        var landmarks = bones
            .SelectMany(bone => known[body.TextKey(bone)]
                .Union(body.Text(bone, "landmarks").Split('、').Where(IsTelling))
                .Select(name => (Name: name, Bone: bone)))
            .GroupBy(named => named.Name)
            .Where(same => same.Select(named => body.TextKey(named.Bone)).Distinct().Count() == 1)
            .SelectMany(same => same);
        return bones.Select(bone => (Name: bone.PlainChinese, Bone: bone)).Concat(landmarks)
            .ToLookup(named => named.Name, named => named.Bone);
    }

    /// <summary>Words such as "front" are used of every bone.</summary>
    private static bool IsTelling(string landmark) => landmark.Length > 2 && landmark[^1] is not ('面' or '缘');

    private static char SideOf(BodyPart part) => part.Chinese[0] is '左' or '右' ? part.Chinese[0] : '-';
}

namespace Kelto.Content.Modelling;

/// <summary>A part that stands in the place of its pieces while the body is cut.</summary>
/// <param name="Key">The name without the side.</param>
/// <param name="Template">The file that holds it.</param>
/// <param name="Pieces">Its pieces; the first one lends it its place among the parts.</param>
public sealed record WholePart(string Name, string Key, string Chinese, string English, string Template, string[] Pieces)
{
    private static readonly (string Letter, string Chinese, string English)[] sides = [("L", "左", "left"), ("R", "右", "right")];

    public static WholePart[] ReadAll(string folder) =>
    [
        .. from row in Table.Read(Path.Combine(folder, "wholes.tsv")).Rows
           from side in sides
           select new WholePart(
               PartNames.Side(row["key"], side.Letter),
               row["key"],
               side.Chinese + row["chinese"],
               $"{side.English} {row["english"]}",
               row["template"],
               [.. row["pieces"].Split(',').Select(piece => PartNames.Side(piece, side.Letter))]),
    ];
}

/*
 * Turns the regions drawn for the body's sections into rows of acu_fault_rgb, and tells by an
 * acupoint's code which section it lies on. The constructor reads both tables, so the list that
 * SectionPictures writes must be there first. Write then finds the part of each region in the body
 * and takes the row's names and description from it.
 */
using System.Globalization;

namespace Kelto.Content;

/// <summary>The regions of each section, with what is told about the part that lies there.</summary>
public sealed class SectionRows
{
    private readonly Table.Row[] regions;

    public SectionRows(string root)
    {
        regions = Table.Read(SectionPictures.ListIn(root)).Rows;
        // The points column holds codes split at commas: number 7 with points "A,B" gives A to 7
        // and B to 7. A code listed twice, even in two sections, makes ToDictionary throw.
        OfPoints = Table.Read(Path.Combine(root, "content/body/sections.tsv")).Rows
            .SelectMany(section => section["points"].Split(',').Select(point => (point, section["number"])))
            .ToDictionary(pair => pair.point, pair => pair.Item2);
    }

    /// <summary>The section through an acupoint, by its code.</summary>
    public IReadOnlyDictionary<string, string> OfPoints { get; }

    public void Write(Body body, RowWriter rows)
    {
        Dictionary<string, BodyPart> parts = body.Parts.ToDictionary(part => part.Name);
        for (int i = 0; i < regions.Length; i++)
        {
            // The list names parts by the key of their surface; one that the body doesn't have
            // stops the run here.
            BodyPart part = parts[regions[i]["part"]];
            // The id and r count together from 1 in the order of the list, so a section put in
            // earlier shifts those after it. The region's name in rgb_key is also that of its
            // picture, without ".png".
            rows.Add("acu_fault_rgb", new
            {
                id = i + 1,
                no = regions[i]["number"],
                name = part.PlainChinese,
                fy_name = regions[i]["region"], // they stand in this order
                r = $"{i + 1}",
                g = "0",
                b = "0",
                description = About(body, part),
                rgb_key = regions[i]["region"],
            });
        }
    }

    private static string About(Body body, BodyPart part)
    {
        string[] texts = [.. new[] { "description", "action", "nerve", "blood" }.Select(column => body.Text(part, column)).Where(text => text.Length > 0)];
        // A part with none of the four texts is described by its Chinese name and the English one
        // in brackets, so the description isn't left empty.
        return texts.Length > 0 ? string.Join("\n", texts) : string.Create(CultureInfo.InvariantCulture, $"{part.PlainChinese}（{part.English}）");
    }
}

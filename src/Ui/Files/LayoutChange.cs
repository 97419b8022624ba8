/*
 * Carries out the lines by which a layout alters parts that are already there. Read finds the
 * named part below the line above, then removes it, puts a new one before it or merges new values
 * into it through Apply. The element it returns is the one that LayoutFile keeps open for the
 * lines indented below. LayoutFile also calls Apply directly, for the first line of a twin.
 */
namespace Kelto.Ui;

/// <summary>How a twin changes parts of the component that it takes after.</summary>
internal static class LayoutChange
{
    /// <summary>
    /// Each row lists properties that cannot hold together. A change with "width" clears "size",
    /// "width" and "number" but keeps "height"; one with "size" clears "height" as well, through
    /// the fourth row.
    /// </summary>
    private static readonly string[][] rivals =
    [
        ["at", "left", "right", "centre"],
        ["at", "top", "bottom", "middle"],
        ["size", "width", "number"],
        ["size", "height", "number"],
        ["row", "column", "wrap", "grid"],
        ["hidden", "shown"],
        ["bold", "regular"],
    ];

    /// <summary>"change name: properties", "remove name" or "before name: kind properties".</summary>
    public static LayoutElement Read(string how, string words, LayoutElement above, LayoutElement part, bool isNested)
    {
        (string name, string rest) = how == "remove" ? (words, "") : LayoutFile.SplitName(words);
        (LayoutElement? owner, LayoutElement? known) = Find(above, name);
        if (known is null && how == "change" && isNested)
        {
            // The part lies inside the component that the line above makes.
            part.Kind = "change";
            // The name is set before the properties are read, so that a mistake in them is
            // reported under it.
            part.Name = name;
            new LayoutLine(part, LayoutLine.Split(rest, part)).Read();
            above.Children.Add(part);
            return part;
        }

        // Reached by "remove" and "before" at any depth, but by "change" only directly below the
        // root.
        if (known is null)
        {
            throw part.Mistake($"there is no part '{name}' to {how}");
        }

        switch (how)
        {
            case "remove":
                owner!.Children.Remove(known);
                return known;
            case "before":
                LayoutElement added = LayoutFile.ReadPart(rest, part);
                owner!.Children.Insert(owner.Children.IndexOf(known), added);
                return added;
            default:
                part.Kind = "change";
                new LayoutLine(part, LayoutLine.Split(rest, part)).Read();
                // The part read here only carries the values and does not join the tree; the known
                // one keeps its place, file and line.
                Apply(known, part);
                return known;
        }
    }

    /// <summary>New values replace old ones, also those that say the same thing in another way.</summary>
    public static void Apply(LayoutElement known, LayoutElement change)
    {
        // Old rivals go before new values come in; the other way round, the change would delete
        // its own.
        foreach (string[] group in rivals.Where(group => group.Any(change.Has)))
        {
            foreach (string rival in group)
            {
                known.Values.Remove(rival);
            }
        }

        foreach ((string property, string[] values) in change.Values)
        {
            known.Values[property] = values;
        }
    }

    /// <summary>
    /// Looks through the owner's direct children first, then deeper, and takes the first match.
    /// Elements of kind "change" are skipped, as they only stand for a part inside another
    /// component.
    /// </summary>
    private static (LayoutElement? Owner, LayoutElement? Part) Find(LayoutElement above, string name)
    {
        foreach (LayoutElement owner in above.All())
        {
            if (owner.Children.Find(child => child.Name == name && child.Kind != "change") is { } part)
            {
                return (owner, part);
            }
        }

        return default;
    }
}

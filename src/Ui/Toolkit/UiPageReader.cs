/*
 * Ties a finished part to controllers as its layout element says. Apply goes through the pages
 * where the part shows, its values for single pages, the page that a button selects and the
 * starting pages of the part's own controllers. Controllers around the part come from find, and
 * their pages are checked at once, so a wrong name is reported as a mistake in the layout. Values
 * pass through Follow, which takes plain ones from Read and colours from FollowColour.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>What follows controllers: where a part shows, its values for single pages, the page that a button chooses.</summary>
internal sealed class UiPageReader(UiPartMaker parts)
{
    public void Apply(UiObject part, LayoutElement element, Func<string, UiController?> find)
    {
        foreach (string words in element.Words("show"))
        {
            (string name, string[] pages) = LayoutPages.Split(words);
            part.ShowOn(Controller(element, find, name, pages), pages);
        }

        foreach (LayoutPage page in element.Pages)
        {
            UiController controller = Controller(page.Values, find, page.Controller, page.Pages);
            // One set of values may name several pages; each page gets all of them.
            foreach (string name in page.Pages)
            {
                Follow(part, page.Values, controller, name);
            }
        }

        if (part is UiButton button && element.Word("selects") is { } chosen)
        {
            (string name, string[] pages) = LayoutPages.Split(chosen);
            button.Select(Controller(element, find, name, pages), pages[0]);
        }

        foreach (string words in element.Words("page"))
        {
            (string name, string[] pages) = LayoutPages.Split(words);
            // Looked up on the part itself, not through find: this sets a page inside the
            // component. A part that is no component fails with the same mistake.
            UiController inner = (part as UiComponent)?.GetController(name)
                ?? throw element.Mistake($"the component has no controller '{name}'");
            inner.SetSelectedIndexSilently(IndexOf(element, inner, pages[0]));
        }
    }

    private static int IndexOf(LayoutElement element, UiController controller, string page)
    {
        int index = controller.Pages.ToList().FindIndex(known => known.Name == page || known.Id == page);
        return index >= 0 ? index : throw element.Mistake($"the controller '{controller.Name}' has no page '{page}'");
    }

    private static UiController Controller(
        LayoutElement element, Func<string, UiController?> find, string name, string[] pages)
    {
        UiController controller = find(name) ?? throw element.Mistake($"there is no controller '{name}'");
        foreach (string page in pages)
        {
            // Called for its exception; the index isn't needed.
            IndexOf(element, controller, page);
        }

        return controller;
    }

    private void Follow(UiObject part, LayoutElement values, UiController controller, string page)
    {
        foreach (string property in values.Values.Keys)
        {
            foreach ((UiTrait trait, object value) in Read(part, values, property))
            {
                part.Follow(controller, trait, page, value);
            }
        }

        // A graph has its colour as its fill, so there "colour" and "ground" both write
        // UiTrait.Fill, "ground" second.
        FollowColour(part, values, controller, page, "colour", part is UiGraph ? UiTrait.Fill : UiTrait.Colour);
        FollowColour(part, values, controller, page, "ground", UiTrait.Fill);
        if (values.Has("border"))
        {
            FollowColour(part, values, controller, page, "border", UiTrait.LineColour);
        }
    }

    private static void FollowColour(
        UiObject part, LayoutElement values, UiController controller, string page, string property, UiTrait trait)
    {
        if (!values.Has(property))
        {
            return;
        }

        // The last word is the colour, which lets "border" hold a width first: with 2 and red,
        // Read takes the 2 and this takes red.
        string name = values.Words(property)[^1];
        if (!Palette.Current.TryFind(name, out Colour colour))
        {
            throw values.Mistake($"there is no colour '{name}'");
        }

        part.Follow(controller, trait, page, colour);
        if (Palette.Current.IsOfGround(name))
        {
            // The colour set above is the one valid now; for a name that depends on the ground,
            // the callback writes the page's value again with the colour that it is handed.
            part.FollowTone(name, found => part.Follow(controller, trait, page, found));
        }
    }

    private IEnumerable<(UiTrait Trait, object Value)> Read(UiObject part, LayoutElement values, string property)
    {
        switch (property)
        {
            case "text":
                return [(UiTrait.Text, values.Word("text")!)];
            case "icon":
                return [(UiTrait.Icon, parts.PictureUrl(values.Word("icon")!))];
            case "at":
                // A missing coordinate counts as 0.
                return [(UiTrait.Place, new Vector2(values.Number("at") ?? 0, values.Number("at", 1) ?? 0))];
            case "size":
                // First and last number: 40 alone gives 40 by 40, while 120 and 40 give 120 by 40.
                return [(UiTrait.Size, new Vector2(values.Numbers("size")[0], values.Numbers("size")[^1]))];
            case "width":
                // The other side is taken from the part as it is now, so its own size must be set
                // before Apply runs: 100 by 30 with a width of 200 gives 200 by 30.
                return [(UiTrait.Size, part.Size with { X = values.Number("width")!.Value })];
            case "height":
                return [(UiTrait.Size, part.Size with { Y = values.Number("height")!.Value })];
            case "alpha":
                return [(UiTrait.Alpha, values.Number("alpha")!.Value)];
            case "number" when part is UiText:
                // The cast cuts off fractions, so 18.7 becomes 18. On parts that aren't texts
                // "number" falls to the default and is a mistake.
                return [(UiTrait.FontSize, (int)values.Number("number")!.Value)];
            case "bold" or "regular":
                // The property's name is the value: "bold" gives true, "regular" false.
                return [(UiTrait.Bold, property == "bold")];
            case "grayed":
                return [(UiTrait.Grayed, true)];
            case "untouchable":
                return [(UiTrait.Touchable, false)];
            case "back-key":
                return [(UiTrait.BackKey, true)];
            case "border":
                return [(UiTrait.LineWidth, values.Number("border")!.Value)];
            case "colour" or "ground":
                // Follow hands these to FollowColour; the empty result keeps them from being
                // refused below.
                return [];
            default:
                throw values.Mistake($"'{property}' can't follow a page");
        }
    }
}

/*
 * Carries the properties of one layout element over to an object that already exists. Apply sets
 * the general state first, then the box look, then what the object's class adds. Where the element
 * is silent, many values fall back to what the object has now, so its defaults survive. Named
 * colours mostly go through Paint, which looks them up in the current palette and keeps ground
 * colours up to date. The part maker is the only state: it turns picture names into addresses and
 * is handed on for lists.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>Gives an object the properties that its line in a layout file names.</summary>
internal sealed class UiLookReader(UiPartMaker parts)
{
    public void Apply(UiObject part, LayoutElement element)
    {
        ApplyState(part, element);
        // Being a box is independent of the classes in the switch below, so one object can pass
        // through both steps.
        if (part is IUiBox box)
        {
            ApplyBox(part, box, element);
        }

        switch (part)
        {
            case UiText text:
                ApplyText(text, element);
                break;
            case UiPictureObject picture:
                ApplyPicture(picture, element);
                break;
            case UiRing ring:
                // Unlike a text, a ring is painted even when the element names no colour; it then
                // gets "main".
                ring.Amount = element.Number("amount") ?? ring.Amount;
                ring.IsTurning |= element.Has("turning");
                Paint(ring, element, element.Word("colour") ?? "main", UiTrait.Colour);
                break;
            case UiComponent component:
                ApplyComponent(component, element);
                break;
        }
    }

    /// <summary>Sets a colour by its name; a name of the ground follows the ground.</summary>
    public static void Paint(UiObject part, LayoutElement element, string name, UiTrait trait)
    {
        if (!Palette.Current.TryFind(name, out Colour colour))
        {
            throw element.Mistake($"there is no colour '{name}'");
        }

        // SetUsual respects pages: if the trait follows a controller, the colour counts only for
        // pages without a value of their own.
        part.SetUsual(trait, colour);
        if (Palette.Current.IsOfGround(name))
        {
            // FollowTone only stores the callback, and RefreshTones runs it later with the colour
            // for the new ground. That is why the first colour is written directly above.
            part.FollowTone(name, found => part.SetUsual(trait, found));
        }
    }

    private static void ApplyState(UiObject part, LayoutElement element)
    {
        part.Data = element.Word("data") ?? part.Data;
        part.Alpha = element.Number("alpha") ?? part.Alpha;
        part.Rotation = element.Number("rotate") ?? part.Rotation;
        // One number moves the entrance sideways only, since a missing second one counts as 0: 20
        // gives (20, 0).
        part.EntersFrom = element.Has("enters") ? new Vector2(element.Number("enters") ?? 0, element.Number("enters", 1) ?? 0) : part.EntersFrom;
        // The cast cuts off fractions, so 2.7 becomes 2.
        part.SortingOrder = (int?)element.Number("order") ?? part.SortingOrder;
        // "shown" wins over "hidden"; with neither, the object stays as it was.
        part.IsVisible = element.Has("shown") || (!element.Has("hidden") && part.IsVisible);
        // These flags move one way: the element can take touch away and switch the others on, but
        // leaving a word out never reverts a flag.
        part.IsTouchable &= !element.Has("untouchable");
        part.IsGrayed |= element.Has("grayed");
        part.IsOptional |= element.Has("optional");
        part.IsDraggable |= element.Has("draggable");
        part.TakesBackKey |= element.Has("back-key");
        part.TakesEnterKey |= element.Has("enter-key");
        part.AlignSelf = UiFlowReader.Alignment(element, "self") ?? part.AlignSelf;
        if (element.Has("scale"))
        {
            part.Scale = Pair(element, "scale");
        }

        // A new object's pivot is its upper left corner. Scale or rotation therefore brings the
        // pivot along, the middle unless one is named; otherwise the present pivot is left alone.
        if (IsTurned(element) || element.Has("pivot"))
        {
            part.Pivot = TurnPoint(element);
        }
    }

    public static bool IsTurned(LayoutElement element) => element.Has("scale") || element.Has("rotate");

    /// <summary>The fixed point of scale and turn as a fraction of the size; usually the middle.</summary>
    public static Vector2 TurnPoint(LayoutElement element) =>
        element.Has("pivot") ? Pair(element, "pivot") : new Vector2(0.5f);

    /// <summary>
    /// Takes the first and the last number, so a single one serves both axes: 2 gives (2, 2), while
    /// -1 1 gives (-1, 1). At least one number has to be there.
    /// </summary>
    private static Vector2 Pair(LayoutElement element, string property)
    {
        float[] numbers = element.Numbers(property);
        return new Vector2(numbers[0], numbers[^1]);
    }

    private static void ApplyBox(UiObject part, IUiBox box, LayoutElement element)
    {
        if (element.Has("corner"))
        {
            float[] radii = element.Numbers("corner");
            // Only exactly four numbers set the corners singly; with any other count the first is
            // used all round, so 8 4 gives 8 everywhere.
            Corners corners = radii.Length == 4 ? new Corners(radii[0], radii[1], radii[2], radii[3]) : new Corners(radii[0]);
            box.Look = box.Look with { Corners = corners, Shape = BoxShape.RoundedRectangle };
        }

        // Runs after the corners, so a circle stays an ellipse even if it names a corner.
        if (element.Kind == "circle")
        {
            box.Look = box.Look with { Shape = BoxShape.Ellipse };
        }

        // The fill is the first of these that exists: "ground", a graph's "colour", or the
        // palette's "line" for a line that names neither. Without any of them the fill isn't
        // touched.
        string? ground = element.Word("ground") ?? (part is UiGraph ? element.Word("colour") : null)
            ?? (element.Kind == "line" && !element.Has("colour") ? "line" : null);
        if (ground is not null)
        {
            Paint(part, element, ground, UiTrait.Fill);
        }

        if (element.Has("border"))
        {
            float width = element.Number("border") ?? 2;
            // A box without a shape becomes a rectangle for its border; a rounded or elliptic one
            // keeps the shape chosen above.
            box.Look = box.Look with { LineWidth = width, Shape = box.Look.Shape == BoxShape.None ? BoxShape.Rectangle : box.Look.Shape };
            // The second word is the border's colour and must be present, as in 1 ink.
            Paint(part, element, element.Words("border")[1], UiTrait.LineColour);
        }

        if (element.Word("shadow") is { } shadow)
        {
            ApplyShadow(box, element, shadow);
            // "panel" serves only as the signal here: the colour passed in is ignored and the
            // shadow is looked up again by name.
            part.FollowTone("panel", _ => ApplyShadow(box, element, shadow)); // over the 3D picture it is its ground's
        }
    }

    private static void ApplyShadow(IUiBox box, LayoutElement element, string name)
    {
        // "none" skips the lookup and writes the default value, which replaces a shadow set
        // earlier.
        Shadow shadow = default;
        if (name != "none" && !Palette.Current.TryFindShadow(name, out shadow))
        {
            throw element.Mistake($"there is no shadow '{name}'");
        }

        box.Look = box.Look with { Shadow = shadow };
    }

    private static void ApplyText(UiText text, LayoutElement element)
    {
        // "number" gives the font size only if UiSizeReader finds no plain size for this text;
        // otherwise the present size stays.
        text.FontSize = UiSizeReader.HasPlainSize(text, element) ? text.FontSize : (int?)element.Number("number") ?? text.FontSize;
        text.IsBold = element.Has("bold") || (!element.Has("regular") && text.IsBold);
        text.MostLines = (int?)element.Number("lines") ?? text.MostLines;
        text.LineHeight = element.Number("leading") ?? text.LineHeight;
        text.HasMarks |= element.Has("marks");
        text.Align = UiFlowReader.Alignment(element, "align") ?? text.Align;
        text.VerticalAlign = UiFlowReader.Alignment(element, "vertical") ?? text.VerticalAlign;
        if (element.Has("shrink"))
        {
            text.AutoSize = UiAutoSize.Shrink;
        }

        if (element.Word("colour") is { } colour)
        {
            Paint(text, element, colour, UiTrait.Colour);
        }

        text.IsValue |= element.Has("example");
        if (element.Word("text") is { } words)
        {
            text.Text = words;
        }

        if (text is UiRichText rich)
        {
            rich.IsLinkUnderlined &= !element.Has("plain");
        }

        if (text is UiInput input)
        {
            ApplyInput(input, element);
        }
    }

    private static void ApplyInput(UiInput input, LayoutElement element)
    {
        input.Prompt = element.Word("prompt") ?? input.Prompt;
        input.IsPassword |= element.Has("password");
        input.IsPassing |= element.Has("passing");
        input.MaxLength = (int?)element.Number("length") ?? input.MaxLength;
        input.Allowed = element.Word("allow") ?? input.Allowed;
        if (element.Has("multiline"))
        {
            input.IsSingleLine = false;
            // Comes after ApplyText has read "vertical", so "multiline" overrides that alignment.
            input.VerticalAlign = Alignment.Start;
        }
    }

    private void ApplyPicture(UiPictureObject picture, LayoutElement element)
    {
        // Only a "change" element sets its picture here; for other kinds "icon" is passed over.
        if (element.Word("icon") is { } name && element.Kind == "change")
        {
            picture.Icon = parts.PictureUrl(name);
        }

        picture.FillAmount = element.Number("amount") ?? picture.FillAmount;
        // The word names the side that the filling moves towards: "right" runs from left to right.
        // No word keeps the method, an unknown one is an error.
        picture.FillMethod = element.Word("fills") switch
        {
            null => picture.FillMethod,
            "ring" => UiFillMethod.Ring,
            "right" => UiFillMethod.LeftToRight,
            "left" => UiFillMethod.RightToLeft,
            "up" => UiFillMethod.BottomToTop,
            "down" => UiFillMethod.TopToBottom,
            { } other => throw element.Mistake($"fills '{other}' is none of ring, right, left, up, down"),
        };
        if (element.Has("corner"))
        {
            float[] radii = element.Numbers("corner");
            picture.Corners = radii.Length == 4 ? new Corners(radii[0], radii[1], radii[2], radii[3]) : new Corners(radii[0]);
        }

        if (picture is UiLoader loader)
        {
            loader.Fit = element.Choice<UiFit>("fit") ?? loader.Fit;
            if (element.Word("ground") is { } ground)
            {
                Paint(loader, element, ground, UiTrait.Fill);
            }
        }

        // An icon is tinted in any case, with "ink" by default; other pictures only when a colour
        // is named.
        if (element.Kind == "icon" || element.Has("colour"))
        {
            Paint(picture, element, element.Word("colour") ?? "ink", UiTrait.Colour);
        }

        // Written straight to the picture, without pages or ground changes. A name that the
        // palette lacks leaves the colour as it is instead of raising an error.
        if (element.Word("soft") is { } soft && Palette.Current.TryFind(soft, out Colour colour))
        {
            picture.SoftColour = colour;
        }
    }

    /// <summary>Needs the parts "title" and "icon" to be there.</summary>
    public void ApplyTitle(UiComponent component, LayoutElement element)
    {
        if (element.Word("text") is { } text)
        {
            component.Text = text;
        }

        if (element.Word("icon") is { } icon)
        {
            // Icon holds an address, so the name from the layout is translated first.
            component.Icon = parts.PictureUrl(icon);
        }
    }

    private void ApplyComponent(UiComponent component, LayoutElement element)
    {
        component.IsOpaque |= element.Has("opaque");
        component.HidesOverflow |= element.Has("clip");
        UiWidgetReader.Apply(component, element);
        ApplyTitle(component, element);
        if (component is UiButton button)
        {
            button.SelectedTitle = element.Word("selected-text") ?? button.SelectedTitle;
            // Looks up an address only when a picture is named; otherwise the button keeps its
            // selected icon.
            button.SelectedIcon = element.Word("selected-icon") is { } chosen ? parts.PictureUrl(chosen) : button.SelectedIcon;
        }

        if (component is UiList list)
        {
            UiWidgetReader.ApplyList(list, element, parts);
        }
    }
}

/*
 * Keeps one property of an object in step with the chosen pages of controllers. A UiGear stores
 * values by controller and page, and a usual value beside them; Apply writes the one that holds to
 * the object, while Keep goes the other way and stores what the object shows now. Both pass
 * through UiTraits, which maps a trait to the property behind it. Follow or SetUsual has to come
 * before Apply, as otherwise the usual value is still null.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>A property that can follow the pages of a controller.</summary>
public enum UiTrait
{
    Text,
    Icon,
    Place,
    Size,
    Alpha,
    Colour,

    /// <summary>The colour of the ground.</summary>
    Fill,
    LineColour,
    LineWidth,
    FontSize,
    Bold,
    Grayed,
    Touchable,
    BackKey,
}

/// <summary>One property that follows controllers. Of all values whose page is chosen the last one in the layout holds.</summary>
internal sealed class UiGear(UiTrait trait)
{
    private readonly List<UiController> controllers = [];
    /// <summary>
    /// The order carries meaning, because Holding searches from the end: when the pages of two
    /// controllers both match, the later entry wins. There is at most one entry for a controller
    /// and page.
    /// </summary>
    private readonly List<(UiController Controller, string Page, object? Value)> values = [];
    private object? usual;
    /// <summary>
    /// A flag of its own, since null is a valid usual value, for instance for a text.
    /// </summary>
    private bool isStarted;

    public UiTrait Trait { get; } = trait;

    /// <summary>The position of the value that holds; -1 for the usual one.</summary>
    private int Holding => values.FindLastIndex(static known => known.Page == known.Controller.SelectedPageId);

    public bool Follows(UiController controller) => controllers.Contains(controller);

    /// <summary>
    /// The first call takes what the object shows as the usual value, unless SetUsual has given
    /// one. Later calls don't read again, because by then the object may show the value of a page.
    /// </summary>
    public void Follow(UiController controller, UiObject owner)
    {
        if (!isStarted)
        {
            SetUsual(UiTraits.Read(owner, Trait));
        }

        if (!Follows(controller))
        {
            controllers.Add(controller);
        }
    }

    /// <summary>A value that changes, such as the colour for another ground, keeps its place.</summary>
    public void Set(UiController controller, string page, object? value)
    {
        // A new entry goes to the end and so outranks the older ones, while a known one is
        // overwritten where it stands.
        int known = Find(controller, page);
        if (known >= 0)
        {
            values[known] = (controller, page, value);
        }
        else
        {
            values.Add((controller, page, value));
        }
    }

    /// <summary>
    /// Null means either that there is no entry or that the entry holds null.
    /// </summary>
    public object? ValueOn(UiController controller, string page) => Find(controller, page) is >= 0 and var known ? values[known].Value : null;

    /// <summary>The value while no other one holds.</summary>
    public void SetUsual(object? value)
    {
        isStarted = true;
        usual = value;
    }

    /// <summary>
    /// With no page matching, the usual value is written. If that is null, only texts and icons
    /// change, as Write ignores null for the other traits.
    /// </summary>
    public void Apply(UiObject owner) => UiTraits.Write(owner, Trait, Holding is >= 0 and var known ? values[known].Value : usual);

    /// <summary>Texts and icons are kept for each page; the rest for the pages that have a value of their own.</summary>
    public void Keep(UiObject owner)
    {
        // Where the value goes depends on the pages chosen at this moment. If a colour has an
        // entry for the chosen page, that entry takes the change; if no entry holds, the usual
        // value does, and it then shows on all pages without their own.
        object? value = UiTraits.Read(owner, Trait);
        if (Holding is >= 0 and var known)
        {
            values[known] = values[known] with { Value = value };
        }
        else if (Trait is UiTrait.Text or UiTrait.Icon && controllers.FindLast(static followed => followed.SelectedIndex >= 0) is { } last)
        {
            // This can't make a second entry for the same page: had there been one, it would have
            // held and the branch above would have run. If no followed controller has a page
            // selected, the value becomes the usual one.
            values.Add((last, last.SelectedPageId, value));
        }
        else
        {
            SetUsual(value);
        }
    }

    private int Find(UiController controller, string page) => values.FindIndex(known => known.Controller == controller && known.Page == page);
}

/// <summary>Reads and writes the properties that can follow a controller.</summary>
internal static class UiTraits
{
    /// <summary>
    /// An object that lacks the property gives null instead of failing.
    /// </summary>
    public static object? Read(UiObject owner, UiTrait trait) => trait switch
    {
        UiTrait.Text => owner.Text,
        UiTrait.Icon => owner.Icon,
        UiTrait.Place => owner.Position,
        UiTrait.Size => owner.Size,
        UiTrait.Alpha => owner.Alpha,
        UiTrait.Grayed => owner.IsGrayed,
        UiTrait.Touchable => owner.IsTouchable,
        UiTrait.BackKey => owner.TakesBackKey,
        UiTrait.Colour => (owner as IUiColoured)?.Colour,
        UiTrait.Fill => (owner as IUiBox)?.Look.Fill ?? (owner as UiLoader)?.Ground,
        UiTrait.LineColour => (owner as IUiBox)?.Look.Line,
        UiTrait.LineWidth => (owner as IUiBox)?.Look.LineWidth,
        UiTrait.FontSize => (owner as UiText)?.FontSize,
        UiTrait.Bold => (owner as UiText)?.IsBold,
        _ => null,
    };

    /// <summary>
    /// Matches trait, type of value and kind of owner together; what fits no case is dropped
    /// silently. Text and Icon take null as well, but throw on a value that isn't a string.
    /// </summary>
    public static void Write(UiObject owner, UiTrait trait, object? value)
    {
        switch (trait, value)
        {
            case (UiTrait.Text, _):
                owner.Text = (string?)value;
                break;
            case (UiTrait.Icon, _):
                owner.Icon = (string?)value;
                break;
            case (UiTrait.Place, Vector2 place):
                owner.Position = place;
                break;
            case (UiTrait.Size, Vector2 size):
                owner.Size = size;
                break;
            case (UiTrait.Alpha, float alpha):
                owner.Alpha = alpha;
                break;
            case (UiTrait.Grayed, bool grayed):
                owner.IsGrayed = grayed;
                break;
            case (UiTrait.Touchable, bool touchable):
                owner.IsTouchable = touchable;
                break;
            case (UiTrait.BackKey, bool takes):
                owner.TakesBackKey = takes;
                break;
            case (UiTrait.Colour, Colour colour) when owner is IUiColoured coloured:
                coloured.Colour = colour;
                break;
            case (UiTrait.Fill, Colour fill) when owner is UiLoader loader:
                loader.Ground = fill;
                break;
            case (UiTrait.Fill, Colour fill) when owner is IUiBox box:
                // A box without a shape gets one along with its fill: a plain rectangle, or a
                // rounded one if corners are set. A shape already chosen, such as an ellipse,
                // stays.
                BoxShape shape = box.Look.Shape != BoxShape.None ? box.Look.Shape
                    : box.Look.Corners == default ? BoxShape.Rectangle : BoxShape.RoundedRectangle;
                box.Look = box.Look with { Fill = fill, Shape = shape };
                break;
            case (UiTrait.LineColour, Colour line) when owner is IUiBox box:
                box.Look = box.Look with { Line = line };
                break;
            case (UiTrait.LineWidth, float thick) when owner is IUiBox box:
                box.Look = box.Look with { LineWidth = thick };
                break;
            // The type has to match exactly, as boxed numbers aren't converted: 12 as an int is
            // taken, 12 as a float is ignored. Alpha and LineWidth need a float in the same way.
            case (UiTrait.FontSize, int size) when owner is UiText text:
                text.FontSize = size;
                break;
            case (UiTrait.Bold, bool bold) when owner is UiText text:
                text.IsBold = bold;
                break;
        }
    }
}

/// <summary>Has one main colour.</summary>
public interface IUiColoured
{
    Colour Colour { get; set; }
}

/// <summary>Draws a ground.</summary>
public interface IUiBox
{
    /// <summary>
    /// UiTraits changes a look by assigning a changed copy, so the setter is where an implementer
    /// learns of it.
    /// </summary>
    BoxLook Look { get; set; }
}

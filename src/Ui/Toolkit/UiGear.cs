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

/// <summary>The values of one property for the pages of one controller.</summary>
internal sealed class UiGear(UiController controller, UiTrait trait)
{
    private readonly Dictionary<string, object?> values = [];
    private object? other;
    private bool isStarted;

    public UiController Controller { get; } = controller;

    public UiTrait Trait { get; } = trait;

    public void Set(string pageId, object? value) => values[pageId] = value;

    public object? ValueOn(string pageId) => values.GetValueOrDefault(pageId);

    /// <summary>The value for pages without one of their own.</summary>
    public void SetUsual(object? value)
    {
        isStarted = true;
        other = value;
    }

    public void Start(UiObject owner)
    {
        if (!isStarted)
        {
            isStarted = true;
            other = UiTraits.Read(owner, Trait);
        }
    }

    public void Apply(UiObject owner)
    {
        Start(owner);
        if (Controller.SelectedIndex >= 0)
        {
            UiTraits.Write(owner, Trait, values.TryGetValue(Controller.SelectedPageId, out object? value) ? value : other);
        }
    }

    /// <summary>Texts and icons are kept for each page; the rest for the pages that have a value of their own.</summary>
    public void Keep(UiObject owner)
    {
        object? value = UiTraits.Read(owner, Trait);
        string page = Controller.SelectedPageId;
        if (Controller.SelectedIndex >= 0 && (Trait is UiTrait.Text or UiTrait.Icon || values.ContainsKey(page)))
        {
            Start(owner);
            values[page] = value;
        }
        else
        {
            isStarted = true;
            other = value;
        }
    }
}

/// <summary>Reads and writes the properties that can follow a controller.</summary>
internal static class UiTraits
{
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
    BoxLook Look { get; set; }
}

using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;
using SkiaSharp;

namespace Kelto.Drive;

/// <summary>Finds what a walk calls by its text or name on pages and panels.</summary>
internal static class NamedThings
{
    /// <summary>Whether it stands there, be it below the edge of a list.</summary>
    public static bool Has(string textOrName) => All(textOrName).Any();

    /// <summary>The middle of what can be seen of it, in pixels from the lower left.</summary>
    public static Vector2? Find(string textOrName)
    {
        SKRect window = new(0, 0, World.Current.Screen.Width, World.Current.Screen.Height);
        return All(textOrName).Select(sight => sight.Within(window).Middle).FirstOrDefault(middle => middle is not null) is { } pixel
            ? new Vector2(pixel.X, window.Height - pixel.Y)
            : null;
    }

    /// <summary>Texts come before names, and what lies on top first. Panels lie over the pages.</summary>
    private static IEnumerable<Sight> All(string textOrName) => new[]
    {
        OnPanels<CanvasButton>(button => button.CanAnswer && button.ShownText == textOrName),
        OnPanels<CanvasPart>(part => part.Shown?.ShownText == textOrName),
        OnPanels<CanvasText>(words => words.ShownText == textOrName),
        InParts(textOrName),
        OnPages(thing => Plain(thing.ShownText) == textOrName),
        OnPages(thing => thing.Name == textOrName),
        OnPanels<CanvasControl>(control => control.Object.Name == textOrName),
    }.SelectMany(sights => sights);

    private static IEnumerable<Sight> OnPanels<T>(Func<T, bool> isMeant)
        where T : Component =>
        World.Current.Objects.AllComponents<T>().Where(part => part.Object.IsOnInTree && isMeant(part)).Reverse()
            .Select(part => PanelSight.Of(part.Object)).OfType<Sight>();

    /// <summary>The rows of a list on a panel, for example.</summary>
    private static IEnumerable<Sight> InParts(string text)
    {
        static CanvasSurface Ground(CanvasPart part) => part.Object.GetAbove<CanvasSurface>()!.Root;
        return World.Current.Objects.AllComponents<CanvasPart>().Where(part => part.Object.IsOnInTree)
            .OrderBy(part => Ground(part).Mode).ThenByDescending(part => Ground(part).Order)
            .SelectMany(part => part.Shown is UiComponent holder
                ? Below(holder).Where(thing => Plain(thing.ShownText) == text).Reverse().Select(thing => PanelSight.Of(part.Object, thing))
                : [])
            .OfType<Sight>().Where(sight => !sight.IsCutOff);
    }

    private static IEnumerable<Sight> OnPages(Func<UiObject, bool> isMeant)
    {
        UiRoot root = UiRoot.Current;
        return Below(root).Where(isMeant).Reverse()
            .Select(thing => PageSight.Of(thing).Seen(SKMatrix.CreateScale(root.ContentScale, root.ContentScale)).Below(PanelSight.FrontGrounds));
    }

    /// <summary>A text as it is read, without its marks.</summary>
    private static string? Plain(string? text) => text is null || !text.Contains("[/", StringComparison.Ordinal)
        ? text
        : string.Concat(Markup.Read(text, new TextStyle(), MarkupKind.Square).Select(run => run.Text)).Trim();

    private static IEnumerable<UiObject> Below(UiComponent from) => from.Children.Where(child => child.IsSeen)
        .SelectMany(child => child is UiComponent holder ? [child, .. Below(holder)] : new[] { child });
}

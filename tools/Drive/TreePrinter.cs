using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Drive;

/// <summary>Tells what stands on the pages and in the scene, one line each.</summary>
internal static class TreePrinter
{
    public static IEnumerable<string> Lines(World world) =>
        ["pages", .. Pages(UiRoot.Current, 1), "scene", .. world.Objects.Roots.SelectMany(root => Objects(root, 1))];

    /// <summary>The middle of the visible object on the pages with this text or name, in pixels from the lower left.</summary>
    public static Vector2? Find(string textOrName) =>
        FindOnPanels(textOrName) ?? FindInParts(textOrName) ?? FindOnPages(textOrName) ?? Middle(Seen<CanvasControl>(control => control.Object.Name == textOrName));

    /// <summary>Panels lie over the pages.</summary>
    private static Vector2? FindOnPanels(string text)
    {
        return Middle(Seen<CanvasButton>(button => button.CanAnswer && button.Text == text)
            ?? Seen<CanvasPart>(part => part.Shown?.Text == text)
            ?? Seen<CanvasText>(words => words.Text == text));
    }

    private static SceneObject? Seen<T>(Func<T, bool> isMeant)
        where T : Component =>
        World.Current.Objects.AllComponents<T>().LastOrDefault(part => part.Object.IsOnInTree && isMeant(part))?.Object;

    private static Vector2? Middle(SceneObject? found) => found is null ? null : Point(found, new Vector2(0.5f));

    /// <summary>A point of an object in pixels from the lower left, given as shares from its upper left.</summary>
    private static Vector2 Point(SceneObject of, Vector2 share)
    {
        Vector3[] corners = of.Get<CanvasRect>()!.Corners;
        Vector3 at = corners[1] + (share.X * (corners[2] - corners[1])) + (share.Y * (corners[0] - corners[1]));
        Vector3 seen = of.GetAbove<CanvasSurface>()?.Viewer?.ToScreen(at) ?? at;
        return new Vector2(seen.X, seen.Y);
    }

    /// <summary>The rows of a list on a panel, for example.</summary>
    private static Vector2? FindInParts(string text)
    {
        static CanvasSurface Ground(CanvasPart part) => part.Object.GetAbove<CanvasSurface>()!.Root;
        foreach (CanvasPart part in World.Current.Objects.AllComponents<CanvasPart>().Where(part => part.Object.IsOnInTree)
            .OrderBy(part => Ground(part).Mode).ThenByDescending(part => Ground(part).Order))
        {
            if (part.Shown is UiComponent holder && All(holder).LastOrDefault(thing => Plain(thing.Text) == text) is { } found)
            {
                Vector2 share = found.ToRoot(found.Size / 2) / holder.Size;
                if (share is { X: >= 0 and <= 1, Y: >= 0 and <= 1 })
                {
                    return Point(part.Object, share);
                }
            }
        }

        return null;
    }

    private static Vector2? FindOnPages(string textOrName)
    {
        UiRoot root = UiRoot.Current;
        UiObject? found = All(root).LastOrDefault(thing => Plain((thing as UiText)?.ShownText ?? thing.Text) == textOrName)
            ?? All(root).LastOrDefault(thing => thing.Name == textOrName);
        if (found is null)
        {
            return null;
        }

        Vector2 middle = found.ToRoot(new Vector2(found.Width / 2, found.Height / 2)) * root.ContentScale;
        return new Vector2(middle.X, World.Current.Screen.Height - middle.Y);
    }

    /// <summary>A text as it is read, without its marks.</summary>
    private static string? Plain(string? text) => text is null || !text.Contains("[/", StringComparison.Ordinal)
        ? text
        : string.Concat(Markup.Read(text, new TextStyle(), MarkupKind.Square).Select(run => run.Text)).Trim();

    private static IEnumerable<UiObject> All(UiComponent from) => from.Children.Where(child => child.IsSeen)
        .SelectMany(child => child is UiComponent holder ? [child, .. All(holder)] : new[] { child });

    private static IEnumerable<string> Pages(UiObject thing, int depth)
    {
        string text = string.IsNullOrEmpty(thing.Text) ? "" : $" \"{thing.Text}\"";
        string hidden = thing.IsSeen ? "" : " hidden";
        yield return FormattableString.Invariant(
            $"{new string(' ', depth * 2)}{thing.Name} ({thing.GetType().Name}){text} {thing.X:0},{thing.Y:0} {thing.Width:0}x{thing.Height:0}{hidden}");
        if (thing is UiComponent holder)
        {
            foreach (string line in holder.Children.SelectMany(child => Pages(child, depth + 1)))
            {
                yield return line;
            }
        }
    }

    private static IEnumerable<string> Objects(SceneObject thing, int depth)
    {
        string components = string.Join(' ', thing.Components.Select(component => component.GetType().Name));
        yield return $"{new string(' ', depth * 2)}{thing.Name}{(thing.IsOn ? "" : " off")} [{components}]";
        foreach (string line in thing.Children.SelectMany(child => Objects(child, depth + 1)))
        {
            yield return line;
        }
    }
}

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
        FindOnPanels(textOrName) ?? FindOnPages(textOrName) ?? Middle(Seen<CanvasControl>(control => control.Object.Name == textOrName));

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

    private static Vector2? Middle(SceneObject? found) => found?.Get<CanvasRect>()?.Corners is { } corners
        ? new Vector2(corners[0].X + corners[2].X, corners[0].Y + corners[2].Y) / 2
        : null;

    private static Vector2? FindOnPages(string textOrName)
    {
        UiRoot root = UiRoot.Current;
        UiObject? found = All(root).LastOrDefault(thing => Plain(thing.Text) == textOrName)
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

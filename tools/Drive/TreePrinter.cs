/*
 * Writes two indented trees as text: the page objects below the UI root, then the scene's objects
 * with their components. Pages and Objects each give a line for the thing itself and then call
 * themselves for its children, one level deeper. Objects also calls Pages where a canvas part
 * shows packaged content, so page lines turn up within the scene tree too.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Drive;

/// <summary>Tells what stands on the pages and in the scene, one line each.</summary>
internal static class TreePrinter
{
    public static IEnumerable<string> Lines(World world) =>
        ["pages", .. Pages(UiRoot.Current, 1), "scene", .. world.Objects.Roots.SelectMany(root => Objects(root, 1))];

    private static IEnumerable<string> Pages(UiObject thing, int depth)
    {
        string text = string.IsNullOrEmpty(thing.ShownText) ? "" : $" \"{thing.ShownText}\"";
        string hidden = thing.IsSeen ? "" : " hidden";
        // The invariant format keeps numbers alike in every locale. A button at depth 1 might read
        // "  ok (UiButton) "OK" 10,20 100x50".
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
        string text = thing.Get<CanvasText>() is { } words ? $" \"{words.ShownText}\"" : "";
        // The mark "off" tells of the object's own switch, not of its parents'.
        yield return $"{new string(' ', depth * 2)}{thing.Name}{(thing.IsOn ? "" : " off")} [{components}]{text}";
        // Two levels deeper, which sets page content apart from the object's children at one
        // level: 6 spaces against 4 below an object at depth 1.
        foreach (string line in thing.Get<CanvasPart>() is { } part ? Pages(part.Shown, depth + 2) : [])
        {
            yield return line;
        }

        foreach (string line in thing.Children.SelectMany(child => Objects(child, depth + 1)))
        {
            yield return line;
        }
    }
}

using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Finds and sizes what lies on the panels of acupuncture.</summary>
internal static class BarPart
{
    /// <summary>The packaged component that a part of a panel shows; none where the panel has no such part.</summary>
    public static T? Shown<T>(this SceneObject panel, string path)
        where T : UiObject => panel.Find(path)?.Shown<T>();

    public static T? Shown<T>(this SceneObject part)
        where T : UiObject => part.Get<CanvasPart>()?.Shown as T;

    public static void OnClick(this SceneObject panel, string path, Action action) =>
        panel.Find(path)?.Get<CanvasButton>()?.OnClick.Set(action);

    public static void SetHeight(this SceneObject part, float height)
    {
        part.Get<CanvasSizing>()!.HeightRule = UiSizing.Fixed;
        CanvasRect rect = part.Get<CanvasRect>()!;
        rect.SizeDelta = new Vector2(rect.SizeDelta.X, height);
    }

    /// <summary>Takes the rows off and ends them at once: a menu may be filled anew within the click of its own row.</summary>
    public static void Empty(this UiList list)
    {
        foreach (UiObject row in list.Children.ToArray())
        {
            row.Dispose();
        }
    }
}

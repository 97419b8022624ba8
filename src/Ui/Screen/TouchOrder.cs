using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Ui;

/// <summary>
/// Who gets a touch, from front to back: panels over everything, packaged pages, panels behind the pages, and last
/// the model, which only asks afterwards what lies under a finger. This is <see cref="DrawOrder"/> turned round.
/// </summary>
public sealed class TouchOrder
{
    private readonly CanvasWorld panels = World.Current.Single<CanvasWorld>();

    public static TouchOrder Current => World.Current.Single<TouchOrder>();

    /// <summary>The packaged pages.</summary>
    public ITouchSurface? Pages { get; set; }

    public IEnumerable<ITouchSurface> FrontToBack =>
        new[] { panels.FrontTouches, Pages, panels.BackTouches }.OfType<ITouchSurface>();

    /// <summary>Whether a packaged page has something under a pixel, counted from the lower left, that nothing covers.</summary>
    public bool IsOverPage(Vector2 point) => Top(point) is { } top && top == Pages;

    /// <summary>Whether a panel has something under a pixel that no page covers.</summary>
    public bool IsOverPanel(Vector2 point) => Top(point) is { } top && top != Pages;

    private static ITouchSurface? Top(Vector2 point) => Pointers.Current.TakerAt(Pointers.Current.Turned(point));
}

using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>A built page. It stays invisible, but at work, until its turn comes.</summary>
internal sealed class SlidePage : Component
{
    private readonly List<BaseController> elements = [];
    private readonly List<SceneObject> above = [];

    public Slide Slide { get; set; } = new();

    public IReadOnlyList<BaseController> Elements => elements;

    public void Add(BaseController element)
    {
        elements.Add(element);
        Guard.Run(element, () => element.InitCompent(Slide.pageNum));
    }

    /// <summary>Something of this page that lies above all pages.</summary>
    public SceneObject Own(SceneObject part)
    {
        above.Add(part);
        return part;
    }

    public void Show(bool isShown)
    {
        CanvasFade fade = Object.GetOrAdd<CanvasFade>();
        fade.Alpha = isShown ? 1 : 0;
        fade.TakesTouches = isShown;
    }

    /// <summary>Fits the page to the window of now.</summary>
    public void Fit()
    {
        PageWindow.Put(Object.GetOrAdd<CanvasRect>(), (Vector2.Zero, PageWindow.Size));
        Guard.Each(elements, static element => element.InitRect());
    }

    protected override void Created() => Show(false);

    protected override void Destroyed() => above.ForEach(static part => part.Destroy());
}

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

    /// <summary>Of the models that stand on the page.</summary>
    public IEnumerable<Camera> ModelCameras => elements.OfType<ImageController>().Select(static image => image.Model?.Camera).OfType<Camera>();

    /// <summary>A page without steps has animations, in which every picture that isn't named stands there from the start.</summary>
    public IEnumerable<BaseElementAnimation> MakeAnimations()
    {
        if (Slide.anis.Length > 0 || Slide.animations.Length == 0)
        {
            return [];
        }

        ILookup<int, ImageController> images = elements.OfType<ImageController>().ToLookup(static image => image.ie.shapeId);
        Guard.Each(images.SelectMany(static image => image), static image => image.img.IsOn = true);
        return [.. from record in Slide.animations
            from image in images[record.shapeId]
            select image.Model is { } model
                ? BaseElementAnimation.Create(EnumElementType.ModelView, record, model.Object)
                : BaseElementAnimation.Create(EnumElementType.Image, record, image.Object)];
    }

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

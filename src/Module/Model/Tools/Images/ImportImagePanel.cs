/*
 * Turns the children of one scene object into places for pictures and lends them to an
 * ImportImageFunction. BaseAwake must come first: it builds each place with its drag, its two
 * corner buttons and its ImageItem, and leaves it switched off. Init then puts the same items into
 * the function's list and gives each place and button its owner.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The places for pictures over a model.</summary>
public sealed class ImportImagePanel : BasePanel
{
    private readonly List<ImageItem> listImages = [];

    /// <summary>A new picture takes half of a small window at most; its handles shrink with it.</summary>
    internal static float Share
    {
        get
        {
            Engine.Screen screen = World.Current.Screen;
            // With a shorter side of 768 this is 768 / 1024 = 0.75, so a new picture is 384 wide,
            // half of that side. From 1024 upwards it stays 1.
            return MathF.Min(1, MathF.Min(screen.Width, screen.Height) / (2 * ImportImageFunction.maxWitgh));
        }
    }

    public override void BaseAwake()
    {
        base.BaseAwake();
        Engine.Screen screen = World.Screen;
        CanvasFit fit = Object.Get<CanvasFit>()!;
        Vector2 pixels = new(screen.Width, screen.Height);
        SceneObject places = Object.Find("ImagesPosion")!;
        // Needs the old reference size, so it stands before the line that replaces it.
        places.Get<CanvasRect>()!.AnchoredPosition *= pixels / fit.ReferenceSize;
        fit.ReferenceSize = pixels; // saved places are pixels
        // The order of the children becomes the order in which the places are filled.
        foreach (SceneObject place in places.Children.ToArray())
        {
            listImages.Add(Make(place));
        }
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is not ImportImageFunction function)
        {
            return;
        }

        // Cleared first, so that a second Init doesn't list the places twice.
        function.listImages.Clear();
        function.listImages.AddRange(listImages);
        foreach (ImageItem place in listImages)
        {
            place.importImageFunction = function;
            place.Object.Get<UIDrag>()!.importImageFunction = function;
            place.Object.Find("Selected/BtnDR")!.Get<RightDownButton>()!.importImageFunction = function;
        }

        RefreshUI();
    }

    private static ImageItem Make(SceneObject place)
    {
        CanvasRect frame = place.Get<CanvasRect>()!;
        // Position counts from the top left corner. The function's offsets to the right and down
        // and the limits in UIDrag both rely on this.
        frame.AnchorMin = frame.AnchorMax = frame.Pivot = new Vector2(0, 1);
        place.Add<CanvasImage>();
        place.Add<UIDrag>();
        ImageItem item = place.Add<ImageItem>();
        SceneObject larger = place.Find("Selected/BtnDR")!;
        SceneObject delete = place.Find("Selected/BtnUL")!;
        foreach (SceneObject handle in (SceneObject[])[larger, delete])
        {
            handle.Get<CanvasRect>()!.AnchoredPosition *= Share; // its middle stays on the corner
            handle.Place.LocalScale = new Vector3(Share, Share, 1);
        }

        larger.Add<RightDownButton>();
        delete.Add<CanvasTrigger>().On(TriggerKind.Clicked).Add(_ => item.OnDelete());
        place.IsOn = false;
        return item;
    }
}

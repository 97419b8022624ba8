using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The places for pictures over a model.</summary>
public sealed class ImportImagePanel : BasePanel
{
    private readonly List<ImageItem> listImages = [];

    public override void BaseAwake()
    {
        base.BaseAwake();
        Engine.Screen screen = World.Screen;
        Object.Get<CanvasFit>()!.ReferenceSize = new Vector2(screen.Width, screen.Height); // saved places are pixels
        foreach (SceneObject place in Object.Find("ImagesPosion")!.Children.ToArray())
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
        frame.AnchorMin = frame.AnchorMax = frame.Pivot = new Vector2(0, 1);
        place.Add<CanvasImage>();
        place.Add<UIDrag>();
        ImageItem item = place.Add<ImageItem>();
        place.Find("Selected/BtnDR")!.Add<RightDownButton>();
        place.Find("Selected/BtnUL")!.Add<CanvasTrigger>().On(TriggerKind.Clicked).Add(_ => item.OnDelete());
        place.IsOn = false;
        return item;
    }
}

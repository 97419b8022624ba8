using System.Drawing;
using System.Numerics;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Shows what the orientation figure's camera sees.</summary>
public sealed class XiaoRenPanel : BasePanel
{
    private Vector2 away;

    private CanvasImage? Picture => Object.Find("LittleMap")?.Get<CanvasImage>();

    public override void BaseAwake()
    {
        base.BaseAwake();
        if (Picture is { } picture)
        {
            picture.Texture = CameraSynchronization.instance?.Picture;
            if (!UIManager.IsHorizontal)
            {
                picture.Object.Get<CanvasRect>()!.AnchoredPosition *= PublicTools.GetFguiResScale(); // the tools beside it grow
            }
        }
    }

    /// <summary>Makes way for a model that has come to lie behind the figure, if there is a free place.</summary>
    internal void StandFree(SceneUIManager pages, Func<RectangleF, bool> isFree)
    {
        if (Picture is { } picture && FreeSpace.PlaceOf(picture) is { Width: > 0 } now && !isFree(now))
        {
            RectangleF place = FreeSpace.PlacesFor(picture, pages).FirstOrDefault(isFree, now);
            away = new Vector2(place.X - now.X, place.Y - now.Y) * picture.Rect.Width / now.Width;
            picture.Rect.AnchoredPosition += away;
        }
    }

    /// <summary>Back beside the tools, before the model looks for its own place.</summary>
    internal void GoHome()
    {
        if (Picture is { } picture)
        {
            picture.Rect.AnchoredPosition -= away;
            away = Vector2.Zero;
        }
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is object?[] { Length: 1 } values)
        {
            modelView = values[0] as BaseModelView;
        }

        RefreshUI();
    }
}

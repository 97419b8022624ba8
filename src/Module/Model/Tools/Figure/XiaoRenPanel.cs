using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Shows what the orientation figure's camera sees.</summary>
public sealed class XiaoRenPanel : BasePanel
{
    public override void BaseAwake()
    {
        base.BaseAwake();
        if (Object.Find("LittleMap")?.Get<CanvasImage>() is { } picture)
        {
            picture.Texture = CameraSynchronization.instance?.Picture;
            if (!UIManager.IsHorizontal)
            {
                picture.Object.Get<CanvasRect>()!.AnchoredPosition *= PublicTools.GetFguiResScale(); // the tools beside it grow
            }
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

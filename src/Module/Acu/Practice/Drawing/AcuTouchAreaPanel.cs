using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Drags that begin on its area turn the model, there and beyond it. A clearly upright or level drag keeps to one axis.</summary>
public sealed class AcuTouchAreaPanel : BasePanel, ITurningPanel, ICanvasPress, ICanvasDrag
{
    /// <summary>So much longer is the one way of a drag when the other is only a trembling of the finger.</summary>
    private const float Clearly = 8;

    private SceneObject _touchArea = null!;
    private BaseModelView? mv;
    private Vector2? startPointerPosition;

    public override void BaseAwake()
    {
        base.BaseAwake();
        _touchArea = Object.Find("touchArea")!;
        _touchArea.IsOn = false;
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is object?[] and [BaseModelView view, SceneMessageCMD cmd, var para])
        {
            mv = view;
            ReceiveMessage(cmd, para);
        }
    }

    public void GoOnFrom(BasePanel before, BaseModelView view)
    {
        mv = view;
        _touchArea.IsOn = ((AcuTouchAreaPanel)before)._touchArea.IsOn;
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.Reset or SceneMessageCMD.AcuExamIntoAnatomy:
                _touchArea.IsOn = false;
                break;
            case SceneMessageCMD.AcuTeachOpen or SceneMessageCMD.AcuTouchAreaOpen when para is bool isOpen:
                _touchArea.IsOn = isOpen;
                break;
        }
    }

    public void Pressed(CanvasPointer pointer) => startPointerPosition = pointer.Position;

    public void Dragged(CanvasPointer pointer)
    {
        if (startPointerPosition is { } last && mv is { } view)
        {
            startPointerPosition = pointer.Position;
            view.SendMessageInModelView(view.Id, FunctionID.All, SceneMessageCMD.AcuPracticeTouchRotate, Straight(pointer.Position - last));
        }
    }

    public void DragEnded(CanvasPointer pointer) => startPointerPosition = null;

    internal static Vector2 Straight(Vector2 drag)
    {
        Vector2 way = Vector2.Abs(drag);
        return way.Y > Clearly * way.X ? drag with { X = 0 } : way.X > Clearly * way.Y ? drag with { Y = 0 } : drag;
    }
}

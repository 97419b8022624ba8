using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A button of a navigation bar on a panel.</summary>
public sealed class NavigationButtonListener : Component, ICanvasHover
{
    private sealed class Shared
    {
        public SceneObject? Controller { get; set; }
    }

    private static readonly Colour chosen = new(0.90588236f, 0.40784314f, 0.007843138f);

    public event Action<SceneObject>? OnMouseEnter;

    public event Action<SceneObject>? OnMouseExit;

    /// <summary>The object whose components are told of a choice, the same for all buttons.</summary>
    public static SceneObject? controller
    {
        get => World.Current.Single<Shared>().Controller.Alive();
        set => World.Current.Single<Shared>().Controller = value;
    }

    /// <summary>The button's place in its bar.</summary>
    public int index { get; set; }

    /// <summary>Marks this button when it is the one of this number.</summary>
    public void changeButtonColor(int index) =>
        Object.Get<CanvasGraphic>()?.Colour = index == this.index ? chosen : Colour.White;

    /// <summary>The first button always stays.</summary>
    public void DestroyButton()
    {
        if (index != 0)
        {
            Object.Destroy();
        }
    }

    /// <summary>Chooses this button; a control of the panel is bound to it.</summary>
    public void Click() => controller?.Send("navButtonSelect", index);

    void ICanvasHover.Entered(CanvasPointer pointer) => OnMouseEnter?.Invoke(Object);

    void ICanvasHover.Left(CanvasPointer pointer) => OnMouseExit?.Invoke(Object);
}

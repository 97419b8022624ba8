using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Tells others about clicks on an object of a panel and the mouse over it.
/// In the program buttons tell it themselves (<see cref="CanvasButton.OnClick"/>).
/// </summary>
public sealed class UIEventListener : Component, ICanvasClick, ICanvasHover
{
    public event Action<SceneObject>? OnClick;

    public event Action<SceneObject>? OnMouseEnter;

    public event Action<SceneObject>? OnMouseExit;

    public void Clicked(CanvasPointer pointer) => OnClick?.Invoke(Object);

    public void Entered(CanvasPointer pointer) => OnMouseEnter?.Invoke(Object);

    public void Left(CanvasPointer pointer) => OnMouseExit?.Invoke(Object);
}

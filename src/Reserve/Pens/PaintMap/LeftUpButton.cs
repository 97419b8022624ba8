using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The upper left handle of a picture's frame: takes the picture away.</summary>
public sealed class LeftUpButton : Component, ICanvasClick
{
    public void Clicked(CanvasPointer pointer) => OnClickDown();

    public void OnClickDown() => Object.GetAbove<ImageItem>()?.OnDelete();
}

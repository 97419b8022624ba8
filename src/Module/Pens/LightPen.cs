using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A glow that follows the finger and fades.</summary>
internal sealed class LightPen(TeachPenFuction pen) : IPen
{
    private const float FadeSeconds = 0.8f;

    private SceneObject? effect;

    public void BeginDraw(Vector3 position)
    {
        effect ??= new SceneObject("LightPen", pen.GetScene().SceneRoot);
        effect.IsOn = false;
        Trail trail = effect.GetOrAdd<Trail>();
        trail.Seconds = FadeSeconds;
        trail.Colour = pen.CurrentColour;
        trail.Width = pen.LineWidth;
        effect.Place.Position = TeachPenFuction.InFront(position);
        effect.IsOn = true;
    }

    public void InDrawing(Vector3 position, Vector3 delta)
    {
        if (effect is not null)
        {
            effect.Place.Position = TeachPenFuction.InFront(position);
        }
    }

    public void EndDraw(Vector3 position)
    {
    }

    public void SetVisible(bool isVisible)
    {
        if (!isVisible)
        {
            Clear();
        }
    }

    public void Clear()
    {
        effect.Alive()?.Destroy();
        effect = null;
    }
}

/*
 * Draws the glow as a set of trails, one for each ring, below a single object that moves with the
 * finger. BeginDraw builds the rings at first use and takes the same ones again later; InDrawing
 * only moves the object. Nothing is cut off at the end of a stroke, and Clear destroys the whole
 * set.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A glow that follows the finger and fades.</summary>
internal sealed class LightPen(IPenHand hand) : IPen
{
    private const float FadeSeconds = 0.8f;
    private const float Apart = 0.0005f;

    /// <summary>From the faint edge to the bright core: width, opacity and share of white.</summary>
    private static readonly (float Width, float Opacity, float White)[] rings =
        [(3.2f, 0.1f, 0), (2.3f, 0.16f, 0), (1.6f, 0.28f, 0), (1, 0.7f, 0.1f), (0.4f, 1, 0.85f)];

    private SceneObject? effect;

    public void BeginDraw(Vector3 position)
    {
        effect ??= new SceneObject("LightPen", hand.Paper);
        // Off during the move and on again at the new place, so that the trails start afresh
        // there. MouseTrack calls this each second to wipe its light.
        effect.IsOn = false;
        for (int i = 0; i < rings.Length; i++)
        {
            // Set at each start, so that a new colour or line width also reaches rings that
            // already exist.
            Light(Ring(effect, i), rings[i].Width, rings[i].Opacity, rings[i].White);
        }

        effect.Place.Position = hand.InFront(position);
        effect.IsOn = true;
    }

    public void InDrawing(Vector3 position, Vector3 delta)
    {
        if (effect is not null)
        {
            effect.Place.Position = hand.InFront(position);
        }
    }

    /// <summary>
    /// Nothing to do, as the trails fade by themselves within FadeSeconds.
    /// </summary>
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
        // Makes the next BeginDraw build a new set.
        effect = null;
    }

    /// <summary>Brighter rings lie a little nearer, so that they are drawn over the others.</summary>
    private Trail Ring(SceneObject effect, int number)
    {
        string name = $"Ring{number}";
        if (effect.Find(name) is { } there)
        {
            return there.Get<Trail>()!;
        }

        var ring = new SceneObject(name, effect) { Layer = hand.Paper.Layer };
        // The core, number 4, lies 0.002 nearer than the faint edge.
        ring.Place.LocalPosition = new Vector3(0, 0, -Apart * number);
        return ring.Add<Trail>();
    }

    private void Light(Trail trail, float width, float opacity, float white)
    {
        trail.Seconds = FadeSeconds;
        // A line width of 2 gives an edge of 6.4 and a core of 0.8.
        trail.Width = hand.LineWidth * width;
        trail.Colour = Colour.Between(hand.CurrentColour, Colour.White, white) with { A = opacity };
    }
}

namespace Kelto.Engine;

/// <summary>
/// Draws a rim around its object while it is on, in one colour or flashing between two. Shown by cameras with
/// <see cref="Camera.ShowsOutlines"/>.
/// </summary>
[InTemplates]
public sealed class Outline : Component
{
    private const double FlashSeconds = 0.5;

    public Colour Colour { get; set; } = Colour.White;

    /// <summary>The other colour while flashing; none keeps one colour.</summary>
    public Colour? FlashColour { get; set; }

    /// <summary>The colour of this moment.</summary>
    internal Colour Now
    {
        get
        {
            if (FlashColour is not { } other)
            {
                return Colour;
            }

            float share = (1 - MathF.Cos((float)(World.Clock.GameTime / FlashSeconds * Math.PI))) / 2;
            return Colour.Between(Colour, other, share);
        }
    }
}

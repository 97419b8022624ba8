using System.Numerics;

namespace Kelto.Ui.Toolkit;

/// <summary>A text with marks and links.</summary>
public class UiRichText : UiText
{
    private bool underlinesLinks = true;

    public UiRichText() => HasMarks = true;

    public bool IsLinkUnderlined
    {
        get => underlinesLinks;
        set => ChangeForm(ref underlinesLinks, value);
    }

    private protected override bool UnderlinesLinks => underlinesLinks;

    private protected override bool TakesTouch => base.TakesTouch || (Text?.Contains("<a", StringComparison.Ordinal) ?? false);

    /// <summary>A link's event goes its way before the click that hit it.</summary>
    internal override void Tapped(UiEventContext context)
    {
        if (context.Initiator != this)
        {
            return;
        }

        // A text taller than its lines is easier to hit.
        Vector2 point = FromRoot(context.Position);
        float y = Math.Clamp(point.Y - TextTop, 0, Math.Max(0, Block.Height - 1));
        if (Block.LinkAt(point with { Y = y }, Width) is { } link)
        {
            BubbleEvent("link", link);
        }
    }
}

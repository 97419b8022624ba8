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

        Vector2 point = FromRoot(context.Position);
        if (Block.LinkAt(point with { Y = point.Y - TextTop }, Width) is { } link)
        {
            BubbleEvent("link", link);
        }
    }
}

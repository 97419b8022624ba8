namespace Kelto.Ui.Toolkit;

/// <summary>A component that lives outside the pages, on a panel. It has the root's focus and frames, its host draws it.</summary>
public partial class UiObject
{
    /// <summary>Set on the topmost object of a guest: tells the host to draw it anew.</summary>
    internal Action? GuestChanged { get; set; }

    private UiObject Top
    {
        get
        {
            UiObject at = this;
            while (at.Parent is { } parent)
            {
                at = parent;
            }

            return at;
        }
    }
}

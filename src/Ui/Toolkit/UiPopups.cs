using System.Numerics;

namespace Kelto.Ui.Toolkit;

public enum UiPopupDirection
{
    /// <summary>Below when there is room, else above.</summary>
    Auto,
    Up,
    Down,
}

/// <summary>Pop-ups lie over all pages and close with a touch elsewhere.</summary>
public sealed partial class UiRoot
{
    private const int PopupOrder = 100_000;
    private readonly List<(UiObject What, UiObject? Target)> popups = [];

    /// <summary>Shows an object at another one; without target where the last touch was.</summary>
    public void ShowPopup(UiObject popup, UiObject? target = null, UiPopupDirection direction = UiPopupDirection.Auto)
    {
        HidePopup(popup);
        popups.Add((popup, target));
        popup.SortingOrder = PopupOrder + popups.Count;
        Vector2 at = target?.ToRoot(Vector2.Zero) ?? Touches.Running?.Position ?? default;
        Vector2 end = target?.ToRoot(target.Size) ?? at;
        popup.Scale = new Vector2(target is { Height: > 0 } ? (end.Y - at.Y) / target.Height : 1); // pages may have a scale of their own
        Vector2 size = popup.Size * popup.Scale;
        bool isUp = direction == UiPopupDirection.Up
            || (direction == UiPopupDirection.Auto && end.Y + size.Y > Height && at.Y >= size.Y);
        AddChild(popup);
        popup.SetPosition(Math.Clamp(at.X, 0, Math.Max(0, Width - size.X)), isUp ? at.Y - size.Y : end.Y);
    }

    /// <summary>Opens it, or closes it when it is open.</summary>
    public void TogglePopup(UiObject popup, UiObject? target = null, UiPopupDirection direction = UiPopupDirection.Auto)
    {
        if (popups.Exists(known => known.What == popup))
        {
            HidePopup(popup);
        }
        else
        {
            ShowPopup(popup, target, direction);
        }
    }

    /// <summary>Hides one pop-up, or all.</summary>
    public void HidePopup(UiObject? popup = null)
    {
        foreach ((UiObject what, _) in popups.ToArray())
        {
            if (popup is null || what == popup)
            {
                popups.RemoveAll(known => known.What == what);
                what.RemoveFromParent();
                what.FireKnown("popupClosed");
            }
        }
    }

    /// <summary>False when none is open. One may have gone with its page.</summary>
    public bool HideNewestPopup()
    {
        UiObject? newest = popups.LastOrDefault(static known => known.What.IsOnStage).What;
        if (newest is not null)
        {
            HidePopup(newest);
        }

        return newest is not null;
    }

    /// <summary>A page may go without a touch, and its pop-ups with it.</summary>
    private void CloseLostPopups()
    {
        foreach ((UiObject what, UiObject? target) in popups.ToArray())
        {
            if (target is { IsShown: false })
            {
                HidePopup(what);
            }
        }
    }

    private void ClosePopupsOutside(List<UiObject> pressed)
    {
        foreach ((UiObject what, UiObject? target) in popups.ToArray())
        {
            if (!pressed.Contains(what) && (target is null || !pressed.Contains(target)))
            {
                HidePopup(what);
            }
        }
    }
}

/*
 * Builds a fresh list from the template on each opening and destroys it after closing. Show checks
 * the template, copies it, fills the copy with a row for each option, turns it round if it leaves
 * the surface, fades it in and puts it on top. Hide fades it out and leaves the destroying to
 * DelayedDestroyDropdownList. A click on a row reaches OnSelectItem, which passes the row's number
 * to Set. m_Items and m_Dropdown are shared by these steps and outlast isShow until the fade is
 * over.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The list of a drop-down: how it is made, opened and closed.</summary>
public partial class UIDropdown
{
    private const int HighestOrder = 30000;
    /// <summary>
    /// Slack in the root's local units, so that a list flush with the edge doesn't count as outside
    /// through rounding.
    /// </summary>
    private const float Near = 0.01f;

    [NotCopied]
    private readonly List<DropdownItem> m_Items = [];
    /// <summary>
    /// Stays true after the first success; a failed check is made again at the next Show.
    /// </summary>
    [NotCopied]
    private bool validTemplate;
    [NotCopied]
    private SceneObject? m_Blocker;

    /// <summary>The open list; none while it is closed.</summary>
    [field: NotCopied]
    public SceneObject? m_Dropdown { get; private set; }

    /// <summary>From what the list is made; it holds one item with a toggle.</summary>
    public CanvasRect? template { get; set; }

    public CanvasText? itemText { get; set; }

    public CanvasImage? itemImage { get; set; }

    public void Show()
    {
        // A list that is still fading out counts as alive, so a click during the fade opens
        // nothing.
        if (!CanAnswer || m_Dropdown.Alive() is not null || Object.GetAbove<CanvasSurface>()?.Root is not { } root)
        {
            return;
        }

        validTemplate = validTemplate || SetupTemplate();
        if (!validTemplate)
        {
            return;
        }

        template!.Object.IsOn = true;
        SceneObject list = CreateDropdownList(template.Object);
        list.Name = "UIDropdown List";
        list.IsOn = true;
        m_Dropdown = list;
        FillList(list);
        KeepInside(list.GetOrAdd<CanvasRect>(), root.Rect);
        Fade(list, 0, 1);
        template.Object.IsOn = false;
        onShow?.Invoke(true);
        // Comes after m_Dropdown is set, since CreateBlocker reads the order of the list from it.
        PutOnTop(list, root);
        isShow = true;
    }

    /// <summary>
    /// Runs through without an open list too: the control is still selected and onShow still gets
    /// false.
    /// </summary>
    public void Hide()
    {
        if (m_Dropdown.Alive() is { } list)
        {
            Fade(list, list.GetOrAdd<CanvasFade>().Alpha, 0);
            if (IsWorking)
            {
                Run(DelayedDestroyDropdownList());
            }
        }

        if (m_Blocker.Alive() is { } blocker)
        {
            DestroyBlocker(blocker);
        }

        m_Blocker = null;
        Select();
        onShow?.Invoke(false);
        isShow = false;
    }

    protected virtual SceneObject CreateDropdownList(SceneObject pattern) => pattern.Copy(pattern.Parent);

    protected virtual void DestroyDropdownList(SceneObject list) => list.Destroy();

    protected virtual DropdownItem CreateItem(DropdownItem pattern) =>
        pattern.Object.Copy(pattern.Object.Parent).Get<DropdownItem>()!;

    protected virtual void DestroyItem(DropdownItem item)
    {
    }

    /// <summary>A clear ground over the whole surface, just behind the list; a click on it closes the list.</summary>
    protected virtual SceneObject CreateBlocker(CanvasSurface root)
    {
        var blocker = new SceneObject("Blocker", root.Object) { Layer = root.Object.Layer };
        blocker.Add<CanvasRect>().Fill();
        CanvasSurface surface = blocker.Add<CanvasSurface>();
        surface.OwnsOrder = true;
        surface.Order = m_Dropdown!.Get<CanvasSurface>()!.Order - 1;
        blocker.Add<CanvasTouches>();
        blocker.Add<CanvasBox>().Colour = Colour.Clear;
        blocker.Add<CanvasButton>().OnClick.Add(Hide);
        return blocker;
    }

    protected virtual void DestroyBlocker(SceneObject blocker) => blocker.Destroy();

    private void PutOnTop(SceneObject list, CanvasSurface root)
    {
        CanvasSurface surface = list.Get<CanvasSurface>()!;
        surface.OwnsOrder = true;
        // With the root at order 5 the ground gets 6 and the list 7; without a ground the list
        // gets 6.
        surface.Order = root.Order + (isShowBlocker ? 2 : 1);
        m_Blocker = isShowBlocker ? CreateBlocker(root) : null;
    }

    /// <summary>Checks the template once and gives it what an open list needs.</summary>
    private bool SetupTemplate()
    {
        string? fault = FindFault();
        if (fault is not null)
        {
            Log.Error($"{this}: {fault}");
            return false;
        }

        SceneObject pattern = template!.Object;
        pattern.IsOn = true;
        CanvasToggle toggle = pattern.GetBelow<CanvasToggle>(alsoOff: true)!;
        DropdownItem item = toggle.Object.GetOrAdd<DropdownItem>();
        item.text = itemText;
        item.image = itemImage;
        item.Toggle = toggle;
        CanvasSurface surface = pattern.GetOrAdd<CanvasSurface>();
        surface.Order = HighestOrder;
        pattern.GetOrAdd<CanvasTouches>();
        pattern.GetOrAdd<CanvasFade>();
        pattern.IsOn = false;
        return true;
    }

    private string? FindFault()
    {
        if (template.Alive() is not { } pattern)
        {
            return "the template is missing; it needs a child with a toggle as the item";
        }

        CanvasToggle? toggle = pattern.Object.GetBelow<CanvasToggle>(alsoOff: true);
        // A toggle on the template itself won't do: the item must be a child that can be repeated
        // inside it.
        if (toggle is null || toggle.Object == pattern.Object)
        {
            return "the template has no child with a toggle as the item";
        }

        // FillList stretches this parent to hold the rows, so it needs a CanvasRect.
        if (toggle.Object.Parent?.Get<CanvasRect>() is null)
        {
            return "the item's parent is no part of a panel";
        }

        // A part that isn't set passes, so text and picture are both optional.
        bool IsInside(Component? part) => part is null || toggle.Object.AllBelow<Component>(alsoOff: true).Contains(part);
        return !IsInside(itemText) ? "the item's text is not inside the item"
            : !IsInside(itemImage) ? "the item's picture is not inside the item"
            : null;
    }

    private void FillList(SceneObject list)
    {
        DropdownItem pattern = list.GetBelow<DropdownItem>(alsoOff: true)!;
        pattern.Object.IsOn = true;
        CanvasRect content = pattern.Object.Parent!.Get<CanvasRect>()!;
        LocalBox item = pattern.rectTransform.Box;
        LocalBox area = content.Box;
        Vector3 at = pattern.Place.LocalPosition;
        var place = new Vector2(at.X, at.Y);
        // Offsets of the item's lower and upper edges from those of the content, thus the margins.
        // An item from -10 to 10 in a content from -14 to 14, with place 0, gives below.Y 4 and
        // above.Y -4.
        Vector2 below = item.Min - area.Min + place;
        Vector2 above = item.Max - area.Max + place;
        m_Items.Clear();
        for (int i = 0; i < m_Options.Count; i++)
        {
            AddItem(pattern, m_Options[i], i);
        }

        // With those margins and three rows of 20 the height is 4 + 60 + 4 = 68.
        content.SetHeight(below.Y + (item.Height * m_Items.Count) - above.Y);
        CanvasRect whole = list.GetOrAdd<CanvasRect>();
        // The list only shrinks to fit few rows; with many it keeps its height and is shorter than
        // its content.
        whole.SetHeight(MathF.Min(whole.Height, content.Height));
        for (int i = 0; i < m_Items.Count; i++)
        {
            // Heights count from the bottom, so the first option gets the greatest: 44, 24 and 4
            // in the same example.
            Put(m_Items[i].rectTransform, below.Y + (item.Height * (m_Items.Count - 1 - i)), item.Height);
        }

        pattern.Object.IsOn = false;
    }

    /// <summary>
    /// Pins the rect to the lower edge of its parent, with its own lower edge at y. The pivot is
    /// what gets placed, so y 44, height 20 and pivot 0.5 give 54.
    /// </summary>
    private static void Put(CanvasRect rect, float y, float height)
    {
        rect.AnchorMin = new Vector2(rect.AnchorMin.X, 0);
        rect.AnchorMax = new Vector2(rect.AnchorMax.X, 0);
        rect.AnchoredPosition = new Vector2(rect.AnchoredPosition.X, y + (height * rect.Pivot.Y));
        rect.SizeDelta = new Vector2(rect.SizeDelta.X, height);
    }

    private void AddItem(DropdownItem pattern, OptionData option, int index)
    {
        DropdownItem item = CreateItem(pattern);
        item.Object.IsOn = true;
        item.Object.Name = $"Item {m_Items.Count}" + (option.text is null ? "" : $": {option.text}");
        item.text?.Text = option.text ?? "";
        item.Object.Get<CanvasPart>()?.Text = option.text ?? "";

        ShowPicture(item.image, option.image);
        CanvasToggle toggle = item.Toggle!;
        // Set silently and before the listener is added, so that marking the chosen row doesn't
        // count as a choice.
        toggle.SetSilently(m_Value == index);
        toggle.OnChanged.Add(_ => OnSelectItem(item));
        if (toggle.Value)
        {
            toggle.Select();
        }

        if (m_Items.Count > 0)
        {
            // The new row isn't in m_Items yet, so the last one there is its neighbour above.
            CanvasToggle before = m_Items[^1].Toggle!;
            before.DownLink = before.RightLink = toggle;
            toggle.UpLink = toggle.LeftLink = before;
        }

        m_Items.Add(item);
    }

    /// <summary>
    /// Also runs when the chosen row is clicked again: Set then changes nothing, but the list may
    /// still close.
    /// </summary>
    private void OnSelectItem(DropdownItem item)
    {
        item.Toggle!.SetSilently(true); // the chosen one can't be switched off
        Set(m_Items.IndexOf(item), true);
        if (isClickHide)
        {
            Hide();
        }
    }

    /// <summary>Opens the list to the other side where it would leave the surface.</summary>
    private static void KeepInside(CanvasRect list, CanvasRect root)
    {
        LocalBox bounds = root.Box;
        Vector3[] corners = [.. list.Corners.Select(root.Place.ToLocal)];
        bool isOutDown = corners.Any(corner => corner.Y < bounds.Y - Near || corner.Y > bounds.Max.Y + Near);
        bool isOutAcross = corners.Any(corner => corner.X < bounds.X - Near || corner.X > bounds.Max.X + Near);
        // One for an axis that has to be turned, zero for one that stays; Mix then picks the new
        // or the old value for each axis.
        var turn = new Vector2(isOutAcross ? 1 : 0, isOutDown ? 1 : 0);
        Vector2 place = list.AnchoredPosition;
        (Vector2 min, Vector2 max) = (list.AnchorMin, list.AnchorMax);
        // Mirroring makes the least and greatest anchors change places. A list hung at anchor 0
        // with pivot 1 goes, when turned, to anchor 1 with pivot 0, and so opens upwards.
        list.AnchorMin = Mix(min, Vector2.One - max, turn);
        list.AnchorMax = Mix(max, Vector2.One - min, turn);
        list.Pivot = Mix(list.Pivot, Vector2.One - list.Pivot, turn);
        list.AnchoredPosition = Mix(place, -place, turn);
    }

    private static Vector2 Mix(Vector2 from, Vector2 to, Vector2 share) => from + ((to - from) * share);

    private void Fade(SceneObject list, float from, float to)
    {
        CanvasFade fade = list.GetOrAdd<CanvasFade>();
        // An earlier fade would go on writing to the same alpha.
        Tween.Kill(fade);
        fade.Alpha = from;
        Tween.Start(fade, alphaFadeSpeed, share => fade.Alpha = float.Lerp(from, to, share));
    }

    private IEnumerator DelayedDestroyDropdownList()
    {
        // Waits as long as the fade lasts, so that the list isn't destroyed while it can still be
        // seen.
        yield return Wait.RealSeconds(alphaFadeSpeed);
        m_Items.ForEach(DestroyItem);
        m_Items.Clear();
        if (m_Dropdown.Alive() is { } list)
        {
            DestroyDropdownList(list);
        }

        m_Dropdown = null;
    }
}

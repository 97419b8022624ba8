using System.Numerics;

namespace Kelto.Module;

/// <summary>Cards stand in a column at each side, in the order in which their points stand on the screen.</summary>
public abstract partial class BaseLabelFunction
{
    /// <summary>From the edges of a window 2048 wide.</summary>
    private const float LeftMargin = 20;
    private const float RightMargin = 70;
    private const float DesignWidth = 2048;

    /// <summary>The card leaves its column, so that no later one moves it.</summary>
    public void RemoveSortFromList(MarkLabelItem label)
    {
        ViewOf(label)?.LeftLabelList.Remove(label);
        ViewOf(label)?.RightLabelList.Remove(label);
    }

    /// <summary>A card has got another name, and with it another width.</summary>
    public void LayOutColumnOf(MarkLabelItem label)
    {
        if (ViewOf(label) is { } view && (view.LeftLabelList.Contains(label) || view.RightLabelList.Contains(label)))
        {
            LayOutColumn(view, view.LeftLabelList.Contains(label));
        }
    }

    /// <summary>The inner edges stand in line, as near to the window's edge as the widest card allows.</summary>
    private void LayOutColumn(MarkView view, bool isLeft)
    {
        List<MarkLabelItem> column = isLeft ? view.LeftLabelList : view.RightLabelList;
        column.Sort((one, other) => HeightOf(one).CompareTo(HeightOf(other)));
        (Vector2 corner, Vector2 size) = Room;
        float widest = column.Max(label => label.CardSize.X);
        float unit = size.X / DesignWidth;
        float edge = isLeft ? (LeftMargin * unit) + widest : size.X - (RightMargin * unit) - widest;
        for (int i = 0; i < column.Count; i++)
        {
            float half = column[i].CardSize.X / 2;
            column[i].CardPlace = corner + new Vector2(isLeft ? edge - half : edge + half, size.Y * (i + 1) / (column.Count + 1));
            UpdateMarkLabelLine(column[i]);
        }
    }

    private float HeightOf(MarkLabelItem label) => _mainCamera!.ToScreen(label.markPoint.Place.Position).Y;

    /// <summary>The cards of a saved view belong to the column on whose side they stand.</summary>
    private void SplitList(MarkView view)
    {
        float middle = Room.Corner.X + (Room.Size.X / 2);
        foreach (MarkLabelItem label in view.LabelItemList)
        {
            (label.CardPlace.X < middle ? view.LeftLabelList : view.RightLabelList).Add(label);
        }
    }
}

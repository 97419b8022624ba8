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
        float middle = corner.X + (isLeft ? edge - (widest / 2) : edge + (widest / 2));
        float[] heights = Heights(column.Count, [.. allMarkViews.SelectMany(static other => other.LabelItemList).Except(column)
            .Where(label => MathF.Abs(label.CardPlace.X - middle) < (label.CardSize.X + widest) / 2)
            .Select(label => (label.CardPlace.Y - corner.Y - (label.CardSize.Y / 2), label.CardPlace.Y - corner.Y + (label.CardSize.Y / 2)))], size.Y);
        for (int i = 0; i < column.Count; i++)
        {
            float half = column[i].CardSize.X / 2;
            column[i].CardPlace = corner + new Vector2(isLeft ? edge - half : edge + half, heights[i]);
            UpdateMarkLabelLine(column[i]);
        }
    }

    /// <summary>Spreads cards over the height that other cards leave free: each goes where most room is.</summary>
    /// <param name="count">How many cards.</param>
    /// <param name="taken">What other cards cover, from below to above.</param>
    /// <param name="height">Of the window.</param>
    internal static float[] Heights(int count, (float From, float To)[] taken, float height)
    {
        List<(float From, float Length)> gaps = [];
        float from = 0;
        foreach ((float next, float end) in taken.Order().Append((height, height)))
        {
            gaps.Add((from, MathF.Max(next - from, 0)));
            from = MathF.Max(from, end);
        }

        int[] cards = new int[gaps.Count];
        for (int i = 0; i < count; i++)
        {
            cards[Enumerable.Range(0, gaps.Count).MaxBy(gap => gaps[gap].Length / (cards[gap] + 1))]++;
        }

        return [.. gaps.SelectMany((gap, i) => Enumerable.Range(1, cards[i]).Select(place => gap.From + (gap.Length * place / (cards[i] + 1))))];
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

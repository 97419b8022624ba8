using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// A list that is a card: as high as its rows, at most down to the end of the component around it. The layout gives it
/// no lower edge.
/// </summary>
internal sealed class CardList
{
    private readonly UiList list;
    private readonly float below;

    /// <param name="list">Rows may come and go.</param>
    /// <param name="below">What stays free below the longest card.</param>
    public CardList(UiList list, float below)
    {
        (this.list, this.below) = (list, below);
        list.Parent!.OnSizeChanged.Add(Fit);
    }

    /// <summary>To be called after each change of the rows.</summary>
    public void Fit() => list.FitHeight(Math.Max(0, list.Parent!.Height - list.Y - below));
}

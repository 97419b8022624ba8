/*
 * Shows consecutive numbers in a virtual list and treats the one in the middle row as chosen. A
 * number is its item index plus start: GetDate reads it from the middle row, TurnTo scrolls to it.
 * Subclasses pick their part of a date in PartOf and hear of a chosen number through Settled.
 */
using System.Globalization;
using System.Text;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A wheel of numbers, the chosen one in its middle row.</summary>
public abstract class PickerWheel(int start, int count, string form, bool isLooping = true) : CustomGComponent, IDatePicker
{
    private const int RowsAbove = 2;

    private readonly CompositeFormat form = CompositeFormat.Parse(form);

    [BindingPath("list")]
    private readonly UiList _list = null!;

    protected int Count
    {
        get => _list.ItemCount;
        set => _list.ItemCount = value;
    }

    /// <summary>The item in the uppermost row.</summary>
    protected int First => _list.FirstIndexInView;

    public int GetDate() => start + _list.ChildIndexToItemIndex(_list.GetChildIndex(ListWheel.Middle(_list)));

    public virtual void SetDate(DateTime dateTime) => TurnTo(PartOf(dateTime), animated: true);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        if (isLooping)
        {
            _list.SetVirtualAndLoop();
        }
        else
        {
            // Two empty rows at either end let the first and the last number reach the middle of
            // the five visible rows.
            _list.MarginTop = _list.MarginBottom = RowsAbove * _list.Height / ((2 * RowsAbove) + 1);
            _list.SetVirtual();
        }

        _list.ItemRenderer = (index, row) => row.Text = string.Format(CultureInfo.InvariantCulture, form, start + index);
        Count = count;
        ListWheel.Start(_list, () => Settled(GetDate()));
    }

    protected abstract int PartOf(DateTime date);

    /// <summary>The wheel stands still on a number.</summary>
    protected virtual void Settled(int number)
    {
    }

    protected void TurnTo(int number, bool animated)
    {
        int index = number - start;
        if (isLooping)
        {
            // The list is placed by its uppermost row, two above the chosen one: hour 0 of 24
            // gives 22, so the rows read 22, 23, 0, 1, 2.
            _list.ScrollToView((index + Count - RowsAbove) % Count, animated, setFirst: true);
        }
        else if (index >= 0 && index < Count)
        {
            // Reached only for a number in range; the year 1800 would leave the wheel where it
            // stands.
            _list.ScrollPane!.SetPosition(new(0, index * _list.GetChildAt(0).Height), animated);
        }

        ListWheel.Fade(_list);
    }
}

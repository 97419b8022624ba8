namespace Kelto.Ui.Toolkit;

/// <summary>What decides a width or a height.</summary>
public enum UiSizing
{
    /// <summary>Whoever sets it.</summary>
    Fixed,

    /// <summary>The content; a column may stretch it to its own width.</summary>
    Free,

    /// <summary>The content alone.</summary>
    Fit,

    /// <summary>The room that the others leave.</summary>
    Fill,
}

/// <summary>How an object takes part in rows and columns.</summary>
public partial class UiObject
{
    private UiSizing widthRule;
    private UiSizing heightRule;
    private bool isLoose;

    public UiSizing WidthRule
    {
        get => widthRule;
        set => SetLayoutValue(ref widthRule, value);
    }

    public UiSizing HeightRule
    {
        get => heightRule;
        set => SetLayoutValue(ref heightRule, value);
    }

    /// <summary>Keeps its own place; rows and columns pass it by.</summary>
    public bool IsLoose
    {
        get => isLoose;
        set => SetLayoutValue(ref isLoose, value);
    }

    /// <summary>The part of the free room that it takes when several fill it.</summary>
    public float FillShare { get; set; } = 1;

    /// <summary>Its place across the row or column, when it differs from the others.</summary>
    public Alignment? AlignSelf { get; set; }

    /// <summary>True while a row or column has set the width, so that the content doesn't.</summary>
    internal bool IsWidthGiven { get; set; }

    internal bool IsHeightGiven { get; set; }

    internal bool IsWidthOwn => !IsWidthGiven && widthRule is UiSizing.Free or UiSizing.Fit;

    internal bool IsHeightOwn => !IsHeightGiven && heightRule is UiSizing.Free or UiSizing.Fit;

    internal virtual float NaturalWidth() => width;

    /// <summary>The height that the content needs at the width of now.</summary>
    internal virtual float NaturalHeight() => height;

    internal void GiveWidth(float value, bool isGiven)
    {
        IsWidthGiven = isGiven;
        SetSize(value, height);
    }

    internal void GiveHeight(float value, bool isGiven)
    {
        IsHeightGiven = isGiven;
        SetSize(width, value);
    }

    /// <summary>The row or column around the object takes note of its new size.</summary>
    private protected void TellContainer()
    {
        if (!isLoose && group is null)
        {
            Parent?.MemberChanged();
        }
        else if (!isLoose)
        {
            group!.Flow?.MemberChanged();
        }

        group?.MemberMoved();
    }

    /// <summary>True when the content may be taller than the object.</summary>
    internal virtual bool IsScrolling => false;

    internal virtual void ContentChanged() => TellContainer();

    internal void GroupSeenChanged()
    {
        SeenChanged();
        Invalidate();
    }

    private protected virtual void SeenChanged()
    {
    }

    private void SetLayoutValue<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            TellContainer();
        }
    }
}

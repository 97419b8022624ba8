/*
 * Binds sibling objects together in one of two ways. Without a flow the group's bounds follow its
 * members: Join, Forget and MemberMoved work them out anew. After Arrange has made a flow, the
 * flow places the members, and a new size of the group runs it again. In both cases moving the
 * group shifts each member by the same distance.
 */
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>
/// Keeps siblings together: hiding it hides them, moving it moves them, as a row or column it places them. It may
/// draw a ground behind them.
/// </summary>
public class UiGroup : UiObject, IUiBox
{
    private readonly List<UiObject> members = [];
    private BoxLook look;
    /// <summary>
    /// Set while the group moves itself or its members. Without it, the SetPosition in MemberMoved
    /// would come back through PositionChanged and shift the members a second time.
    /// </summary>
    private bool isMoving;

    public UiFlow? Flow { get; private set; }

    public BoxLook Look
    {
        get => look;
        set
        {
            Change(ref look, value);
            KeepForPage(UiTrait.Fill);
        }
    }

    internal override SKRect OwnArea => SKRect.Inflate(base.OwnArea, look.Overhang, look.Overhang);

    private protected override bool TakesTouch => look.IsSeen || base.TakesTouch;

    /// <summary>Lets the group place its members.</summary>
    public UiFlow Arrange(UiDirection direction)
    {
        // Free rules let the natural size come from the flow; a side set to Fixed afterwards
        // reports its own length again. A second call starts a new flow, and the settings of the
        // first are gone.
        WidthRule = HeightRule = UiSizing.Free;
        return Flow = new UiFlow(this, () => members, direction);
    }

    internal override float NaturalWidth() => WidthRule != UiSizing.Fixed && Flow is not null ? Flow.NaturalWidth() : Width;

    internal override float NaturalHeight() =>
        HeightRule != UiSizing.Fixed && Flow is not null ? Flow.NaturalHeight() : Height;

    internal void Join(UiObject member)
    {
        members.Add(member);
        // Just one of these two calls acts: without a flow the first is skipped, with one
        // MemberMoved returns at once.
        Flow?.MemberChanged();
        MemberMoved();
    }

    internal void Forget(UiObject member)
    {
        members.Remove(member);
        Flow?.MemberChanged();
        MemberMoved();
    }

    /// <summary>A group without rows or columns covers exactly its members.</summary>
    internal void MemberMoved()
    {
        // An emptied group keeps its last bounds, as Min and Max would throw on an empty list.
        if (Flow is not null || isMoving || members.Count == 0)
        {
            return;
        }

        isMoving = true;
        float left = members.Min(member => member.X);
        float top = members.Min(member => member.Y);
        SetPosition(left, top);
        // Members at X 10 with width 20 and at X 50 with width 30 give a left of 10 and a width of
        // 80 - 10 = 70.
        SetSize(members.Max(member => member.X + member.Width) - left, members.Max(member => member.Y + member.Height) - top);
        isMoving = false;
    }

    protected override void Draw(SKCanvas canvas) => look.Draw(canvas, new SKRect(0, 0, Width, Height));

    protected override void PositionChanged(float dx, float dy)
    {
        if (isMoving)
        {
            return;
        }

        isMoving = true;
        foreach (UiObject member in members)
        {
            member.SetPosition(member.X + dx, member.Y + dy);
        }

        isMoving = false;
    }

    protected override void SizeChanged(float oldWidth, float oldHeight)
    {
        base.SizeChanged(oldWidth, oldHeight);
        // The members' places depend on the room the group has, so a flow has to run again.
        Flow?.Arrange();
    }

    private protected override void SeenChanged()
    {
        foreach (UiObject member in members)
        {
            member.GroupSeenChanged();
        }
    }
}

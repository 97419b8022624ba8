using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The first tab's page of a home: its head, below it what the edition shows.</summary>
public abstract class HomeFrontPage<T> : GPanel<T>
    where T : class
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly HomeHead _head = null!;

    /// <summary>Where the edition's server tells how many messages are unread, and the number's place in the answer.</summary>
    protected abstract (string Address, string Member) Unread { get; }

    public override void DoTopAdapter(float height) => _topAdapter.Height = height;

    /// <summary>Coming back from elsewhere: messages may have been read.</summary>
    public override void RestoreToFront()
    {
        base.RestoreToFront();
        CountUnread();
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        CountUnread();
    }

    protected void CountUnread() => _head.CountUnread(Unread.Address, Unread.Member);
}

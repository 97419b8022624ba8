using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The strip that a pull uncovers above or below a scrolled content. Let go far enough, it asks the server; while the
/// page waits for the answer its ring turns.
/// </summary>
internal sealed class PullStrip
{
    private const float WaitingHeight = 120;
    private const float Far = 200;
    private readonly UiComponent part;
    private readonly Action<UiComponent?> place;
    private readonly Action<float> keepOpen;
    private bool isWaiting;
    private bool isEnd;

    private PullStrip(UiScrollPane pane, string component, Action<UiComponent?> place, Action<float> keepOpen)
    {
        part = (UiComponent)UiPackage.Create("Common", component)!;
        (this.place, this.keepOpen) = (place, keepOpen);
        part.IsVisible = false; // at rest it is 1 high
        place(part);
        pane.OnScroll.Add(Follow);
    }

    /// <summary>Whether there is anything to pull for.</summary>
    public bool IsOffered
    {
        get => part.Parent is not null;
        set
        {
            if (value != IsOffered)
            {
                place(value ? part : null);
            }
        }
    }

    /// <summary>None where nothing scrolls.</summary>
    public static PullStrip? Above(UiScrollPane? pane, Action reload, string component = "PullHeader")
    {
        PullStrip? strip = pane is null ? null : new PullStrip(pane, component, pane.SetHeader, pane.LockHeader);
        pane?.OnPullDownRelease.Add(() => strip!.Release(reload));
        return strip;
    }

    public static PullStrip? Below(UiScrollPane? pane, Action more, string component = "PullFooter")
    {
        PullStrip? strip = pane is null ? null : new PullStrip(pane, component, pane.SetFooter, pane.LockFooter);
        pane?.OnPullUpRelease.Add(() => strip!.Release(more));
        return strip;
    }

    /// <summary>The ring turns, for now only where the strip is uncovered.</summary>
    public void Wait()
    {
        isWaiting = true;
        Follow();
    }

    /// <summary>Shows a ring that turns also to those who don't pull.</summary>
    public void Open()
    {
        part.IsVisible = true;
        keepOpen(WaitingHeight);
    }

    /// <summary>Says that nothing follows, until there is something to pull for again.</summary>
    public void TellEnd()
    {
        IsOffered = isEnd = true;
        Follow();
        Open();
    }

    public void EndWaiting()
    {
        isWaiting = isEnd = false;
        part.IsVisible = false;
        keepOpen(0);
    }

    private void Release(Action act)
    {
        if (IsOffered && part.Height > Far && !isWaiting)
        {
            act();
            if (isWaiting)
            {
                Open();
            }
        }
    }

    private void Follow()
    {
        part.IsVisible = part.Height > 1;
        part.SetControllerIndex("state", isEnd ? 3 : isWaiting ? 2 : part.Height > Far ? 1 : 0);
    }
}

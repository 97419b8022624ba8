using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Asks for a code by message. After one was sent, all such buttons wait together.</summary>
[CustomGComponent("Login(KF)", "style_getcode")]
public sealed class GetCodeButton : CustomGButton
{
    private const int UsualSeconds = 60;

    [BindingPath]
    private readonly UiText _waitTime = null!;

    [BindingPath("state")]
    private readonly UiController _waitState = null!;

    private int _locWaitCount;

    private sealed class Countdown
    {
        public int Count { get; set; }

        /// <summary>How many of these buttons have gone.</summary>
        public int Gone { get; set; }

        public Routine? Running { get; set; }
    }

    private static Countdown Shared => World.Current.Single<Countdown>();

    /// <summary>What to do once the code was sent: the buttons count down, unless the page that asked has closed meanwhile.</summary>
    public static Action WhenSent()
    {
        int gone = Shared.Gone;
        return () =>
        {
            if (gone == Shared.Gone)
            {
                StartWait(UsualSeconds);
            }
        };
    }

    public static void StartWait(int count)
    {
        Shared.Count = count;
        Tick.StopRoutineInvoke(Shared.Running);
        Shared.Running = Tick.StartRoutineInvoke(Count());
    }

    public static void Reset() => Shared.Count = 0;

    public override void Dispose()
    {
        Shared.Gone++;
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        OnClick.AddCapture(context =>
        {
            if (Shared.Count > 0)
            {
                context.StopPropagation();
            }
        });
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_locWaitCount != Shared.Count)
        {
            _locWaitCount = Shared.Count;
            _waitState.SelectedIndex = _locWaitCount < 1 ? 0 : 1;
            _waitTime.Text = $"重新获取({_locWaitCount})";
        }
    }

    private static IEnumerator Count()
    {
        while (Shared.Count > 0)
        {
            yield return Wait.Seconds(1);
            Shared.Count--;
        }
    }
}

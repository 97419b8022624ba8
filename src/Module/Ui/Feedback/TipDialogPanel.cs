using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// The question or note over everything. While it shows, Return confirms, Escape cancels and taps reach nothing else.
/// </summary>
public class TipDialogPanel : BasePanel
{
    private const int FrontOrder = 9000;
    private const float NoteSeconds = 2;

    /// <summary>Who presses Return sooner has not read the question, and meant what lies below.</summary>
    private const float ReadingSeconds = 0.5f;
    private const int ConfirmWord = 14;
    private const int CancelWord = 15;
    private const string EnterKey = "TIPDIALOGENTER";
    private const string EscapeKey = "TIPDIALOGESC";
    private const string Tap = "MOUSLCKICK";
    private const string Release = "TIPDIALOGDISABLE";

    private CanvasRect Total = null!;
    private CanvasText Title = null!;
    private CanvasText description = null!;
    private CanvasButton btnConfir = null!;
    private CanvasButton btnCancel = null!;
    private CanvasButton btnClose = null!;
    private Action? _onConfire;
    private Action? _onCancel;
    private bool isOnlyShow;
    private int shown; // counts the alerts, so that an old one's end doesn't close a new one
    private double shownAt;

    public event Action? onConfire
    {
        add => Keep(ref _onConfire, value);
        remove => _onConfire = null;
    }

    public event Action? onCancel
    {
        add => Keep(ref _onCancel, value);
        remove => _onCancel = null;
    }

    public string title
    {
        get => Title.Text;
        set => Say(value, text => Title.Text = text);
    }

    public string? cont
    {
        get => description.Text;
        set
        {
            description.Text = value ?? "";
            description.Object.IsOn = value != "";
        }
    }

    public string btnConfirT
    {
        set => Say(value, text => btnConfir.Text = text);
    }

    public string btnCancelT
    {
        set => Say(value, text => btnCancel.Text = text);
    }

    public override void BaseAwake()
    {
        base.BaseAwake();
        Total = Part<CanvasRect>("Total");
        Title = Part<CanvasText>("Total/Title");
        description = Part<CanvasText>("Total/Description/Text");
        btnConfir = Part<CanvasButton>("Total/Buttons/Confire");
        btnCancel = Part<CanvasButton>("Total/Buttons/Cancel");
        btnClose = Part<CanvasButton>("Total/Close/CloseBtn");
        Title.Text = "";
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        btnConfir.OnClick.Add(OnConfireClicked);
        btnCancel.OnClick.Add(OnCancelClicked);
        btnClose.OnClick.Add(OnCancelClicked);
    }

    /// <summary>The keys stay taken for a moment, so that the press which closed the panel does nothing below it.</summary>
    public override void BaseOnDisable()
    {
        base.BaseOnDisable();
        btnConfir.OnClick.Remove(OnConfireClicked);
        btnCancel.OnClick.Remove(OnCancelClicked);
        btnClose.OnClick.Remove(OnCancelClicked);
        (_onConfire, _onCancel) = (null, null);
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(Release, 0.5f, () => RegisterOprea(false));
    }

    /// <summary>Takes layout, text, title, both captions and both actions.</summary>
    public override void Init(object? obj, bool isResume)
    {
        base.Init(obj, isResume);
        depth = FrontOrder;
        CanvasEvents.Installed.Selected = null; // a button of the question before must not take the keys
        shown++;
        shownAt = World.Clock.GameTime;
        if (obj is object?[] data)
        {
            if (data.Length >= 7)
            {
                Fill(data);
            }

            ShowParts();
        }

        EventController.Instance.systemTimerQueue.cancelOnetimeTimer(Release); // of the alert before
        Tick.StartRoutineInvoke(Routines.NextFrame(TakeKeys));
        UIManager.RefreshLayout(Total);
    }

    public void OnConfireClicked() => Answer(_onConfire);

    public void OnCancelClicked() => Answer(_onCancel);

    /// <summary>Whether this is still the question with that answer.</summary>
    internal bool Asks(Action confirm) => _onConfire == confirm;

    /// <summary>Closes without an answer.</summary>
    internal void Withdraw() => CloseIf(shown);

    public void RegisterOprea(bool isadd)
    {
        EventController input = EventController.Instance;
        KeyEventExeQueue keys = input.systemKeyEventQueue;
        if (!isadd)
        {
            keys.removeController(EnterKey);
            keys.removeController(EscapeKey);
            keys.removeFilter(EnterKey);
            keys.removeFilter(EscapeKey);
            input.oneClickEventQueue.removeFilter(Tap);
            kelto_log.error_log("removeFilter: " + Tap);
            return;
        }

        keys.addController(EnterKey, _ => ConfirmByKey(), AnyOf(Key.Return, Key.KeypadEnter), WINDOWS_MODE.IN_MODEL_WIN);
        keys.addController(EscapeKey, _ => Press(OnCancelClicked), AnyOf(Key.Escape), WINDOWS_MODE.IN_MODEL_WIN);
        keys.addFilter(EnterKey);
        keys.addFilter(EscapeKey);
        input.oneClickEventQueue.addController(Tap, static _ => { }, WINDOWS_MODE.FULLSCREEN);
        input.oneClickEventQueue.addFilter(Tap);
        kelto_log.error_log("addFilter: " + Tap);
    }

    private static void Press(Action button)
    {
        button();
        kelto_log.error_log(button.Method.Name);
    }

    private void ConfirmByKey()
    {
        if (World.Clock.GameTime - shownAt >= ReadingSeconds)
        {
            Press(OnConfireClicked);
        }
    }

    /// <summary>A frame later, as the key that asked the question must not answer it.</summary>
    private void TakeKeys()
    {
        if (IsWorking)
        {
            RegisterOprea(true);
        }
    }

    private static TriggerKeys AnyOf(params Key[] keys)
    {
        var trigger = new TriggerKeys();
        foreach (Key key in keys)
        {
            trigger.addOR(new KeyboardKeys(key));
        }

        return trigger;
    }

    private T Part<T>(string path)
        where T : Component => Object.Find(path)?.Get<T>()
            ?? throw new InvalidOperationException($"The panel {Object.Name} has no {typeof(T).Name} '{path}'.");

    private void Fill(object?[] data)
    {
        isOnlyShow = true;
        Title.Text = ""; // nothing of the alert before may stay
        btnConfir.Text = MultiLanguageSystem.Instance.GetTxtContent(ConfirmWord);
        btnCancel.Text = MultiLanguageSystem.Instance.GetTxtContent(CancelWord);
        cont = data[1] as string;
        title = data[2] as string ?? "";
        btnConfirT = data[3] as string ?? "";
        btnCancelT = data[4] as string ?? "";
        onConfire += data[5] as Action;
        onCancel += data[6] as Action;
    }

    private void ShowParts()
    {
        btnConfir.Object.IsOn = btnCancel.Object.IsOn = !isOnlyShow;
        btnConfir.Object.Parent!.IsOn = !isOnlyShow; // its row keeps no room
        bool hasWords = title.Length > 0 || description.Text.Length > 0;
        btnClose.Object.IsOn = !isOnlyShow && hasWords;
        Title.Object.IsOn = !isOnlyShow && title.Length > 0;
        if (isOnlyShow)
        {
            int mine = shown;
            Tick.AddTimeoutInvoke(() => CloseIf(mine), NoteSeconds);
        }
    }

    private void Say(string text, Action<string> show)
    {
        if (!string.IsNullOrEmpty(text))
        {
            show(text);
            isOnlyShow = false;
        }
    }

    private void Keep(ref Action? kept, Action? value)
    {
        if (value is not null)
        {
            kept = value;
            isOnlyShow = false;
        }
    }

    /// <summary>The action may already ask the next question with this same panel.</summary>
    private void Answer(Action? action)
    {
        int mine = shown;
        (_onConfire, _onCancel) = (null, null); // the question is answered, whatever the action closes
        action?.Invoke();
        CloseIf(mine);
    }

    private void CloseIf(int mine)
    {
        if (shown == mine && !IsGone && Object.IsOn)
        {
            OnClose();
        }
    }
}

/// <summary>The same over the courseware player, which is always landscape.</summary>
public sealed class PPTTipDialogPanel : TipDialogPanel;

/*
 * Shows a dialog whose content arrives as a plain array through Init, which fills the parts found
 * in BaseAwake and takes the input one frame later. Buttons and keys end in the same Answer, which
 * runs the chosen action and then hides the module. Switching off drops both actions at once but
 * gives the input back only after a delay, which the next Init cancels by the timer's name.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// The question over everything, or with nothing but a text a note that closes itself. While it is up, the Enter and
/// Escape keys answer it and taps reach nothing else.
/// </summary>
public sealed class TipDialogPanel : BasePanel
{
    private const string EnterKey = "TIPDIALOGENTER";
    private const string EscapeKey = "TIPDIALOGESC";
    private const string Tap = "MOUSLCKICK";
    private const string Release = "TIPDIALOGDISABLE";
    private const int Order = 9000;
    private const float NoteSeconds = 2;

    private CanvasText title = null!;
    private CanvasText description = null!;
    private CanvasButton btnConfir = null!;
    private CanvasButton btnCancel = null!;
    private CanvasButton btnClose = null!;
    private Action? _onConfire;
    private Action? _onCancel;

    private static EventController Input => EventController.Instance;

    public override void BaseAwake()
    {
        // The base goes first, as it finds the canvas surface without which setting the depth in
        // Init only logs an error.
        base.BaseAwake();
        title = Part<CanvasText>("Title");
        description = Part<CanvasText>("Text", "Description");
        btnConfir = Part<CanvasButton>("Confire");
        btnCancel = Part<CanvasButton>("Cancel");
        btnClose = Part<CanvasButton>("CloseBtn");
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        btnConfir.OnClick.Add(OnConfireClicked);
        btnCancel.OnClick.Add(OnCancelClicked);
        btnClose.OnClick.Add(OnCancelClicked);
    }

    public override void BaseOnDisable()
    {
        base.BaseOnDisable();
        btnConfir.OnClick.Remove(OnConfireClicked);
        btnCancel.OnClick.Remove(OnCancelClicked);
        btnClose.OnClick.Remove(OnCancelClicked);
        // Init skips Fill when its data doesn't fit, so actions left here would answer the next
        // question.
        _onConfire = _onCancel = null;
        // Keys and taps stay taken for half a second after closing. Within that time Enter and
        // Escape find no action and only close again.
        Input.systemTimerQueue.registerOnetimeTimer(Release, 0.5f, () => RegisterOprea(false));
    }

    /// <summary>Orientation, content, title, both captions, both actions.</summary>
    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        // Overrides the depth by layer that InitPanel may have set, since Init runs after it.
        depth = Order;
        // Anything but an array of at least seven entries leaves texts and buttons as they are.
        if (data is object?[] { Length: >= 7 } given)
        {
            Fill(given);
        }

        Input.systemTimerQueue.cancelOnetimeTimer(Release); // of a question just before this one
        Tick.StartRoutineInvoke(Routines.NextFrame(TakeKeys));
    }

    public void OnConfireClicked() => Answer(_onConfire);

    public void OnCancelClicked() => Answer(_onCancel);

    /// <summary>Takes the keys and taps for the dialog, or gives them back.</summary>
    public void RegisterOprea(bool isadd)
    {
        if (!isadd)
        {
            Input.systemKeyEventQueue.removeController(EnterKey);
            Input.systemKeyEventQueue.removeController(EscapeKey);
            Input.systemKeyEventQueue.removeFilter(EnterKey);
            Input.systemKeyEventQueue.removeFilter(EscapeKey);
            Input.oneClickEventQueue.removeFilter(Tap);
            return;
        }

        Input.systemKeyEventQueue.addController(
            EnterKey, _ => OnConfireClicked(), Keys(Key.Return, Key.KeypadEnter), WINDOWS_MODE.IN_MODEL_WIN);
        Input.systemKeyEventQueue.addController(
            EscapeKey, _ => OnCancelClicked(), Keys(Key.Escape), WINDOWS_MODE.IN_MODEL_WIN);
        // The handler is empty, so a tap is taken and nothing follows from it.
        Input.oneClickEventQueue.addController(Tap, (Vector3 _) => { }, WINDOWS_MODE.FULLSCREEN);
        Input.systemKeyEventQueue.addFilter(EnterKey);
        Input.systemKeyEventQueue.addFilter(EscapeKey);
        Input.oneClickEventQueue.addFilter(Tap);
    }

    /// <summary>A frame later, as the key that asked the question must not answer it.</summary>
    private void TakeKeys()
    {
        if (IsWorking)
        {
            RegisterOprea(true);
        }
    }

    private static TriggerKeys Keys(params ReadOnlySpan<Key> any)
    {
        var keys = new TriggerKeys();
        foreach (Key key in any)
        {
            keys.addOR(new KeyboardKeys(key));
        }

        return keys;
    }

    private void Fill(object?[] given)
    {
        description.Text = given[1] as string ?? "";
        // A null title keeps the present one, while an empty string clears it.
        title.Text = given[2] as string ?? title.Text;
        btnConfir.Text = Caption(given[3], btnConfir.Text);
        btnCancel.Text = Caption(given[4], btnCancel.Text);
        _onConfire = given[5] as Action;
        _onCancel = given[6] as Action;
        // Entries 0 and 1 don't count: [x, "Saved", null, "", "", null, null] gives false and
        // makes a note, but adding only the title "Hint" gives true, and the dialog waits for an
        // answer.
        bool isQuestion = given.Skip(2).Any(part => part is Action or string { Length: > 0 });
        foreach (Component part in (Component[])[title, btnConfir, btnCancel, btnClose])
        {
            part.Object.IsOn = isQuestion;
        }

        if (!isQuestion)
        {
            Tick.AddTimeoutInvoke(OnClose, NoteSeconds);
        }
    }

    /// <summary>
    /// Unlike with the title, an empty string also keeps what the button says.
    /// </summary>
    private static string Caption(object? given, string known) => given is string { Length: > 0 } text ? text : known;

    private void Answer(Action? action)
    {
        action?.Invoke();
        OnClose();
    }

    /// <summary>
    /// Searches switched-off objects too and takes the first match by object name; a missing part
    /// throws. The parent's name tells the Text below Description from others of that name.
    /// </summary>
    private T Part<T>(string name, string? parent = null)
        where T : Component => Object.AllBelow<T>(alsoOff: true)
        .First(part => part.Object.Name == name && (parent is null || part.Object.Parent?.Name == parent));
}

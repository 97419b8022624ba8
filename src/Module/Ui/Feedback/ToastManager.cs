using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Toasts that stack: a new one pushes the older ones up.</summary>
public sealed class ToastManager : Component
{
    private const string Pause = "tempTimeCount";
    private const float PauseSeconds = 0.5f;
    private const int Order = 9900;

    /// <summary>A toast is drawn in small units, of which this many are as wide and high as the window at least.</summary>
    private static readonly Vector2 room = new(450, 600);

    [NotCopied]
    private readonly List<ToastHandler> ToastList = [];
    private SceneObject? Parent;
    private bool isAllowCall = true;

    public static ToastManager Instance =>
        ScenePlaced.FindQuietly<ToastManager>()
        ?? new SceneObject(nameof(ToastManager)).Add<ToastManager>();

    /// <summary>Keeps the short form silent.</summary>
    public bool isForbid { get; set; }

    /// <summary>The toasts that are still seen, the newest first.</summary>
    public IReadOnlyList<ToastHandler> Shown => ToastList;

    public static ToastManager? GetInstance() => Instance;

    /// <summary>Shows a toast, at most one in half a second; what comes sooner is dropped.</summary>
    public void CreateInstanceToast(string str, float fadeTime)
    {
        if (!isAllowCall)
        {
            return;
        }

        CreatToast(str, Parent ??= MakeParent(), fadeTime);
        isAllowCall = false;
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(Pause, PauseSeconds, () => isAllowCall = true);
    }

    /// <summary>Shows a toast on a panel: it moves up into its place and then fades.</summary>
    public void CreatToast(string str, SceneObject parent, float time)
    {
        ToastHandler toast = new SceneObject("Toast", parent).Add<ToastHandler>();
        ToastList.Insert(0, toast);
        toast.InitToast(str);
        toast.fadeTime = time;
        ToastMove(() => toast.FadeOut(() => ToastList.Remove(toast)));
    }

    /// <summary>Only writes the text to the console.</summary>
    public void CreatToast(string str, float fadeTime)
    {
        if (!isForbid && !string.IsNullOrEmpty(str))
        {
            Log.Error(str);
        }
    }

    /// <summary>Brings every toast to its place; the newest one's arrival is told.</summary>
    public void ToastMove(Action? callback)
    {
        for (int i = 0; i < ToastList.Count; i++)
        {
            ToastList[i].Move(i + 1, i == 0 ? callback : null);
        }
    }

    private SceneObject MakeParent()
    {
        var panel = new SceneObject("Canvas_PC", Object);
        CanvasSurface surface = panel.Add<CanvasSurface>();
        surface.Order = Order;
        panel.Add<CanvasFit>().ReferenceSize = room;
        return panel;
    }
}

using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The one-line toast of the program, over every page, and the question of its editors.</summary>
public sealed partial class TipDialog
{
    private const string ToastPanel = "TipToast";

    /// <summary>Longer texts go on in a second line.</summary>
    private const float WidestLine = 776;

    private readonly PanelOnDemand toast = new(ToastPanel);
    private float waitSeconds;
    private double end;
    private bool isAnew;

    public static TipDialog? Instance => World.Current.Single<TipDialog>();

    public string TipToastStr { get; private set; } = "";

    /// <summary>How many seconds the toast is still to be read.</summary>
    public float TipToastRest => (float)Math.Max(0, end - World.Current.Clock.GameTime);

    /// <summary>A second toast replaces the words; both together last as long as the second one asks.</summary>
    public void ShowTipToast(string tipStr, float waitTime)
    {
        if (string.IsNullOrEmpty(tipStr))
        {
            kelto_log.error_log("ShowTipToast Str is Empty");
            return;
        }

        TipToastStr = tipStr;
        waitSeconds = waitTime;
        end = World.Current.Clock.GameTime + waitTime;
        toast.Use(ShowToast);
    }

    /// <summary>Here the second toast has its full time, so that it can be read.</summary>
    public void ShowWholeToast(string tipStr, float waitTime)
    {
        isAnew = true;
        ShowTipToast(tipStr, waitTime);
    }

    /// <summary>A picture of the window is taken without the toast.</summary>
    internal void LetToastBeSeen(bool isSeen) => toast.Show(isSeen);

    private void ShowToast(SceneObject panel)
    {
        SceneObject tipToastObj = panel.Find("Toast")!;
        CanvasText text = tipToastObj.Find("NameText")!.Get<CanvasText>()!;
        text.Text = TipToastStr;
        float width = text.WishedSize(float.PositiveInfinity).X;
        text.Object.Get<CanvasSizing>()!.WidthRule = width > WidestLine ? UiSizing.Fixed : UiSizing.Free;
        text.Rect.SetWidth(MathF.Min(width, WidestLine));
        tipToastObj.IsOn = true;
        WaitHide end = tipToastObj.GetOrAdd<WaitHide>();
        end.WaitSeconds = waitSeconds;
        end.ResetCount();
        if (isAnew)
        {
            end.Restart();
        }

        isAnew = false;
    }
}

/*
 * Ties a slider and a play button to the motion of an AnimationModelView. Control runs both ways:
 * a drag or a tap calls the view, while incoming messages move the slider, set the button and
 * write what is measured. UiInstance has to run before such messages, since they write to the
 * widgets it finds. The last reading is kept in a field, so that a page built anew can be filled
 * from it.
 */
using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The player of a single motion, with what is measured and its value.</summary>
public class DetailAnimationFuntion(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    /// <summary>Stands between both ends of a range.</summary>
    private const char Between = '～';

    /// <summary>Landscape: both ends stand below the slider within a low bar.</summary>
    private const float Raised = 12;
    private static readonly string[] ofStages = ["n16", "n21", "n25"];
    /// <summary>
    /// Null when the view is of another type; the slider and the button then reach no motion.
    /// </summary>
    private readonly AnimationModelView? animationModelView = view as AnimationModelView;
    private UIGcomponentAgent Slidebar = null!;
    private UiSlider gSlider = null!;
    private UiButton gButton = null!;

    /// <summary>What was told last: the place on the slider, what is measured, its value.</summary>
    private (string Share, string Name, string Value) moment = ("", "", "");

    protected virtual string PackageName => "AnimSlider";

    private UiComponent Page => Slidebar.TargetPanel;

    public override void UiInstance(bool isHorizontal)
    {
        Slidebar = UiManager.CreateGcomponentAgent(
            this, PackageName, isHorizontal ? "AnimSlider_H" : "AnimSlider_V", true, UIDisplayArea.Null, isHorizontal ? 20 : 0, AnchorPoint.Null);
        gSlider = (UiSlider)Page.GetChild("n23")!;
        gButton = (UiButton)Page.GetChild("n15")!;
        // Selected means playing, so the page starts in the state of a motion that runs.
        gButton.IsSelected = true;
        gSlider.OnChanged.Set(DragMoveBtn);
        gButton.OnChanged.Set(PlayBtn);
        Array.ForEach(ofStages, name => Page.Show(name, false));
        gSlider.SetControllerIndex("kind", 1);
        gSlider.Y -= isHorizontal ? Raised : 0;
        // A range such as "0～90" writes 0 and 90. Text without the separator, or with more than
        // one, does not give two parts and leaves both labels as they are.
        if (animationModelView?.GetAnimInfoDefinition()?.Range.Split(Between) is [var from, var to])
        {
            Page.Write("from", from);
            Page.Write("to", to);
        }

        Page.On("n33", BackBtn, mayLack: true);
        if (!isHorizontal)
        {
            Slidebar.SetBottomAdapter();
        }
    }

    /// <summary>The motion plays on meanwhile.</summary>
    public override Action? PrepareNewForm()
    {
        (bool isPlaying, int fold) = (gButton.IsSelected, Page.GetController("SliderAnim")!.SelectedIndex);
        // The button and the fold were read from the old page above. Inside the action, gButton
        // and Page are looked up when it runs, and so mean the page built by then.
        return () =>
        {
            RefreshProgress(moment.Share, moment.Name, moment.Value);
            gButton.IsSelected = isPlaying;
            Page.SetControllerIndex("SliderAnim", fold);
        };
    }

    /// <summary>
    /// Slidebar is null until UiInstance has run; a call before that does nothing.
    /// </summary>
    public override void UiDisplay(bool visible) => Slidebar?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            // The text needs just three parts: "0.25#Bend#30" gives the share 0.25, the name Bend
            // and the value 30. Other counts are ignored.
            case SceneMessageCMD.AnimationProgress when (para as string)?.Split('#') is [var share, var name, var value]:
                RefreshProgress(share, name, value);
                break;
            case SceneMessageCMD.AnimationState when para is bool isPlaying:
                gButton.IsSelected = isPlaying;
                break;
            case SceneMessageCMD.SliderAnim when para is bool isFolded:
                Page.SetControllerIndex("SliderAnim", isFolded ? 1 : 0);
                break;
        }
    }

    public float GetProgress() => (float)gSlider.Value / 100;

    /// <summary>Between two ranges the last value stays.</summary>
    private void RefreshProgress(string share, string name, string value)
    {
        // With an empty name or value only the place is renewed, so the last full reading is still
        // there for the next page.
        moment = name.Length > 0 && value.Length > 0 ? (share, name, value) : moment with { Share = share };
        // The share is read with a decimal point whatever the device's language: "0.25" puts the
        // slider at 25. Text that is no number leaves the slider where it is.
        if (float.TryParse(share, CultureInfo.InvariantCulture, out float progress))
        {
            gSlider.Value = progress * 100;
        }

        if (name.Length > 0 && value.Length > 0)
        {
            var range = (UiComponent)Page.GetChild("n34")!;
            range.Write("n34", name);
            range.Write("n35", value);
        }
    }

    private void PlayBtn()
    {
        Log.Info(gButton.IsSelected ? "播放" : "暂停");
        if (gButton.IsSelected)
        {
            animationModelView?.AnimPlay(GetProgress());
        }
        else
        {
            animationModelView?.AnimPause();
        }
    }

    private void DragMoveBtn()
    {
        // Paused first, since a motion that still plays would move on from the place the finger
        // sets.
        animationModelView?.AnimPause();
        animationModelView?.DragAnimProgress(GetProgress());
    }

    private static void BackBtn()
    {
        Log.Info("退出场景");
        SceneManagement.instance.SceneBackProcess();
    }
}

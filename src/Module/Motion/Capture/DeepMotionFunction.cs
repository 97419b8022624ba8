/*
 * Puts a speed bar next to the panel of a captured movement. UiInstance makes the bar only for a
 * film, so for a picture Speeds is null and filling or restoring the list is passed over. A click
 * on a row goes to the view, which sets the speed of its clips; the panel gets its view once
 * interface and data are both there.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The bar of a captured movement, with its speed where there is a film, and the panel that shows picture or film.</summary>
public sealed class DeepMotionFunction(BaseModelView view, FunctionID fid, bool active) : PanelHostFunction<DeepMotionPanel>(view, fid, active)
{
    private static readonly (string Text, float Speed)[] speeds = [("0.5x", 0.5f), ("1.0x", 1), ("1.5x", 1.5f), ("2.0x", 2)];
    private UIGcomponentAgent? CurrentGcomponent;

    /// <summary>None without a film.</summary>
    private UiList? Speeds => CurrentGcomponent?.TargetPanel.GetChild("SpeedList") as UiList;

    private DeepMotionModelView? _mv => ModelView as DeepMotionModelView;

    public override void UiInstance(bool isHorizontal)
    {
        if (_mv?.data?.actionType == ActionData.Film)
        {
            CurrentGcomponent = UiManager.CreateGcomponentAgent(this, "DeepMotion", "DeepMotion_v", true, UIDisplayArea.Null, 20, AnchorPoint.Null);
        }

        base.UiInstance(isHorizontal);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        if (Speeds is not { } list)
        {
            return;
        }

        list.ItemRenderer = (index, row) =>
        {
            row.Text = speeds[index].Text;
            ((UiButton)row).IsSelected = speeds[index].Speed == 1;
            row.OnClick.Set(() => _mv?.SetAnimSppd(speeds[index].Speed));
        };
        list.ItemCount = speeds.Length;
    }

    public override Action? PrepareNewForm()
    {
        (Action? goOn, int speed) = (base.PrepareNewForm(), Speeds?.SelectedIndex ?? 0);
        // The marked row is read above, while the old bar still stands, and put back after the
        // base step. This restores the mark alone and doesn't call SetAnimSppd.
        return goOn is null ? null : () =>
        {
            goOn();
            Speeds?.SelectedIndex = speed;
        };
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        if (_mv is { } view)
        {
            Panel?.Follow(view);
        }
    }
}

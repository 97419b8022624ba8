/*
 * Draws the state held by AnimationMenuController and reports touches back to it. RefreshUI
 * rebuilds the title, the back button and the list from that state, while muscle names arrive
 * separately through the ShowChinese event.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The motions that courseware offers over a model: a touch on a name chooses one.</summary>
public sealed class AnimationMenuPanel : BasePanel
{
    private CanvasText chineseTxt = null!;

    private static AnimationMenuController Menu => AnimationMenuController.Instance;

    public override void BaseAwake()
    {
        base.BaseAwake();
        chineseTxt = Object.Find("Chinese")!.Get<CanvasText>()!;
        chineseTxt.Text = "";
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        // Paired with BaseOnDisable: the controller outlives a hidden panel, and a missing removal
        // would make a name arrive twice after the next showing.
        Menu.ShowChinese += ShowModelChinese;
    }

    public override void BaseOnDisable()
    {
        base.BaseOnDisable();
        Menu.ShowChinese -= ShowModelChinese;
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        // A resumed panel keeps its muscle name and rows, so changes made to the controller
        // meanwhile don't show.
        if (!isResume)
        {
            chineseTxt.Text = "";
            RefreshUI();
        }
    }

    public override void RefreshUI()
    {
        string current = Menu.CurrentAimation?.am_no ?? "";
        Object.Find("Name")!.Get<CanvasText>()!.Text = Menu.CurrentAimation?.am_name ?? "";
        Object.Find("BackButton")!.IsOn = Menu.BackBtnActive;
        SceneObject motions = Object.Find("Motions")!;
        // A single motion leaves nothing to choose, so the list shows from two on.
        motions.IsOn = Menu.animations.Count > 1;
        ((UiList)motions.Get<CanvasPart>()!.Shown).Fill(Menu.animations, (row, motion) =>
        {
            row.Text = motion.am_name;
            ((UiButton)row).IsSelected = motion.am_no == current;
            row.OnClick.Set(() => Menu.CreateMenuItem(motion.am_no));
        });
    }

    private void ShowModelChinese(string chinese) => chineseTxt.Text = chinese;
}

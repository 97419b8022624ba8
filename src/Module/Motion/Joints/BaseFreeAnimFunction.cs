/*
 * Lets the user bend joints with sliders and keeps those sliders in step with the model. The areas
 * and their pairs hold the state, while the rows are only a view of it, rebuilt by OnClickShowMenu
 * and ShowGroup and found again through shown. A dragged slider writes to its pair, redraws the
 * row and tells the model view. In the other direction, HandleAnimationValueChanged takes values
 * from the model and only redraws. UiInstance has to make the page before anything opens an area.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The panel that moves joints: areas, their groups, and a slider for each pair of opposite motions. Portrait shows one group at a
/// time, landscape all below each other.
/// </summary>
public class BaseFreeAnimFunction : BaseModelFunction, IChoosesFound
{
    private const int MostAreas = 3;
    private readonly List<JointArea> areas;
    /// <summary>
    /// The rows now on the page, by pair. A pair missing here is not displayed; its values still
    /// change and are drawn when its row is next built.
    /// </summary>
    private readonly Dictionary<JointPair, UiComponent> shown = [];
    private JointArea? area;
    /// <summary>
    /// Set by ShowGroup alone, so it follows the page only upright; landscape shows the groups
    /// together and gives each its own reset button.
    /// </summary>
    private JointGroup? group;

    public BaseFreeAnimFunction(BaseModelView view, FunctionID fid, bool active)
        : base(view, fid, active)
    {
        areas = FreeAnimInfoDefined.GetInstance().GetFreeAnimData(GetScene().SceneNoun);
        if (view is FreeAnimModelView motion)
        {
            // A swaying joint reports its position here, which is how the grip moves without a
            // finger.
            motion.OnAnimationValueChanged += HandleAnimationValueChanged;
        }
    }

    protected UIGcomponentAgent CurrentGcomponent { get; private set; } = null!;

    private UiComponent Page => CurrentGcomponent.TargetPanel;

    private bool _isHorizontal => UiManager.IsHorizontal;

    private IEnumerable<JointPair> AllPairs => areas.SelectMany(one => one.Groups).SelectMany(one => one.Pairs);

    public override void UiInstance(bool isHorizontal) => CurrentGcomponent = UiManager.CreateGcomponentAgent(
        this, "FreeAnim", isHorizontal ? "FreeAnim_H" : "FreeAnim_V", true, isHorizontal ? UIDisplayArea.Left : UIDisplayArea.Null,
        isHorizontal ? 40 : 20, AnchorPoint.Null);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Page.On("SelectArea", SelectAreaBtn);
        Page.On("reset", () => ResetGroup(group), mayLack: true);
        OnClickShowMenu(areas.FirstOrDefault()?.free_No ?? "");
    }

    /// <summary>The joints stay as they are bent; one that sways goes on.</summary>
    public override Action? PrepareNewForm()
    {
        (JointArea? openArea, JointGroup? openGroup) = (area, group);
        // Opening an area upright shows its first group and overwrites the field, so the group
        // noted beforehand is shown afterwards. The pairs keep their values and sway flags, and
        // the new rows are drawn from them.
        return () =>
        {
            OnClickShowMenu(openArea?.free_No ?? "");
            if (!_isHorizontal && openGroup is not null && area?.Groups.Contains(openGroup) == true)
            {
                ShowGroup(openGroup);
            }
        };
    }

    /// <summary>
    /// There is no page until UiInstance has run, hence the null check.
    /// </summary>
    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            // The panel makes room while a part is selected and returns when the selection ends.
            case SceneMessageCMD.CancelSelect:
                UiDisplay(true);
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate when para is not null:
                UiDisplay(false);
                break;
            case SceneMessageCMD.Reset:
                // Covers the pairs of all areas, not just those on the page. Opening the area
                // again then takes an upright page back to its first group.
                Reset([.. AllPairs]);
                OnClickShowMenu(area?.free_No ?? "");
                UiDisplay(true);
                break;
        }
    }

    /// <summary>Opens an area.</summary>
    public virtual void OnClickShowMenu(string free_No)
    {
        // An unknown number leaves area null; the return below keeps the page as it was and
        // protects the methods that use area without a check.
        area = areas.Find(one => one.free_No == free_No);
        if (area is null)
        {
            kelto_log.kelto_write_log($"free_anim_info: no area '{free_No}' for {GetScene().SceneNoun}");
            return;
        }

        Page.Write("SelectArea", area.titleName);
        // The old rows are about to go back to the pool and may serve other pairs, so they must
        // not be found under their former ones.
        shown.Clear();
        if (_isHorizontal)
        {
            ShowAllGroups((UiList)Page.GetChild("List")!);
        }
        else
        {
            ShowTitles((UiList)Page.GetChild("titleList")!);
        }

        CurrentGcomponent.ChangeColor();
    }

    /// <summary>The joint sways that way.</summary>
    public bool Touch(string found)
    {
        // The first pair that holds the name wins, in the order of areas, groups and pairs.
        foreach (JointArea one in areas)
        {
            foreach (JointGroup two in one.Groups)
            {
                if (two.Pairs.FirstOrDefault(pair => pair.Holds(found)) is { } pair)
                {
                    OnClickShowMenu(one.free_No);
                    if (!_isHorizontal)
                    {
                        ShowGroup(two);
                    }

                    // This switches over, so touching a joint that already sways stops it. The
                    // area and group are opened first, so that its row exists and shows the
                    // change.
                    AutoPlayAnimation(pair);
                    return true;
                }
            }
        }

        return false;
    }

    private void ShowAllGroups(UiList list)
    {
        list.RemoveChildrenToPool();
        foreach (JointGroup one in area!.Groups)
        {
            var item = (UiComponent)list.AddItemFromPool()!;
            var sliders = (UiList)item.GetChild("itemList")!;
            item.Write("title", one.Name);
            item.On("reset", () => ResetGroup(one));
            ShowSliders(sliders, one);
            sliders.ResizeToFit();
            // The item ends where its sliders end: a list at 40 that is 120 high makes it 160. The
            // list therefore has to be fitted first.
            item.Height = sliders.Y + sliders.Height;
        }
    }

    private void ShowTitles(UiList titles)
    {
        titles.RemoveChildrenToPool();
        foreach (JointGroup one in area!.Groups)
        {
            var title = (UiButton)titles.AddItemFromPool()!;
            title.Text = one.Name;
            title.OnClick.Set(() => ShowGroup(one));
        }

        ShowGroup(area.Groups.FirstOrDefault());
    }

    private void ShowGroup(JointGroup? chosen)
    {
        // With null, for an area without groups, no title is selected and the sliders are emptied.
        group = chosen;
        foreach (UiButton title in ((UiList)Page.GetChild("titleList")!).Children.OfType<UiButton>())
        {
            title.IsSelected = title.Text == chosen?.Name;
        }

        shown.Clear();
        ShowSliders((UiList)Page.GetChild("itemList")!, chosen);
        CurrentGcomponent.ChangeColor();
    }

    private void ShowSliders(UiList list, JointGroup? chosen)
    {
        list.RemoveChildrenToPool();
        foreach (JointPair pair in chosen?.Pairs ?? [])
        {
            var row = (UiComponent)list.AddItemFromPool()!;
            shown[pair] = row;
            row.Write("leftName", pair.LeftName);
            row.Write("rightName", pair.RightName);
            row.Write("leftvalue", $"{pair.LeftMost}°");
            row.Write("rightvalue", $"{pair.RightMost}°");
            var slider = (UiSlider)row.GetChild("slider")!;
            slider.OnChanged.Set(() =>
            {
                // Stored before the rest, because Show draws from the pair and not from the
                // slider.
                pair.SliderValue = (float)slider.Value;
                StopSwaying(pair); // else it would pull the grip away from the finger
                Show(pair);
                Tell(SceneMessageCMD.FreeAnimSliderValue, pair.Control);
            });
            // Sent when the grip is let go, whereas the value is sent at each change.
            slider.OnGripTouchEnd.Set(() => Tell(SceneMessageCMD.FreeAnimBakeMeshCollider, null));
            row.On("animStart", () => AutoPlayAnimation(pair));
            // The coloured bar is computed from the slider's width and has to be drawn again when
            // that changes.
            slider.OnSizeChanged.Set(() => Show(pair));
            Show(pair);
        }
    }

    private void Show(JointPair pair)
    {
        if (!shown.TryGetValue(pair, out UiComponent? row))
        {
            return;
        }

        var slider = (UiSlider)row.GetChild("slider")!;
        slider.Value = pair.SliderValue;
        row.Write("value", pair.SliderValueText);
        ((UiButton)row.GetChild("animStart")!).IsSelected = pair.AnimStart;

        // Blue from the middle to the grip.
        UiObject way = slider.GetChild("way")!;
        // The grip's centre travels the width less one grip. With a slider of 300 and a grip of
        // 20, room is 280 and middle 150: a value of 75 puts the centre at 220 and the bar from
        // 150 to 220, while 0 gives 10 and a bar from 10 to 150. At 50 the bar has no width.
        float room = slider.Width - slider.GetChild("grip")!.Width;
        float middle = slider.Width / 2;
        float grip = middle + (room * ((pair.SliderValue / 100) - 0.5f));
        way.X = Math.Min(middle, grip);
        way.Width = Math.Abs(grip - middle);
    }

    /// <summary>One pair at a time sways.</summary>
    private void AutoPlayAnimation(JointPair pair)
    {
        // Read before the loop, which overwrites the flag of this pair too.
        bool isOn = !pair.AnimStart;
        foreach (JointPair other in AllPairs)
        {
            other.AnimStart = other == pair && isOn;
        }

        foreach (JointPair other in shown.Keys)
        {
            Show(other);
        }

        Tell(isOn ? SceneMessageCMD.FreeAnimAutoPlayAnimation : SceneMessageCMD.FreeAnimStopAnimation, pair.Control);
    }

    private void StopSwaying(JointPair pair)
    {
        // Sends nothing for a pair at rest. The row is not redrawn here; both callers do that with
        // Show afterwards.
        if (pair.AnimStart)
        {
            pair.AnimStart = false;
            Tell(SceneMessageCMD.FreeAnimStopAnimation, pair.Control);
        }
    }

    private void HandleAnimationValueChanged(int layer, float value)
    {
        // A pair answers to two neighbouring layers: one whose Layer is 4 takes 4 and 5. The model
        // counts from 0 to 1 and the slider in hundredths, so 0.25 becomes 25. Nothing is sent
        // back, as the value came from the model.
        if (AllPairs.FirstOrDefault(pair => layer - pair.Layer is 0 or 1) is { } pair)
        {
            pair.SliderValue = value * 100;
            Show(pair);
        }
    }

    private void ResetGroup(JointGroup? chosen) => Reset(chosen?.Pairs ?? []);

    private void Reset(IReadOnlyList<JointPair> pairs)
    {
        foreach (JointPair pair in pairs)
        {
            pair.SliderValue = JointPair.Rest;
            StopSwaying(pair);
            Show(pair);
        }

        // One message carries the controls of all the given pairs, gathered after the loop has set
        // them to rest; without a group the list is empty.
        Tell(SceneMessageCMD.FreeAnimSliderValues, pairs.Select(pair => pair.Control).ToList());
    }

    private void SelectAreaBtn()
    {
        var list = (UiList)Page.GetChild("selectList")!;
        list.RemoveChildrenToPool();
        foreach (JointArea one in areas)
        {
            var row = (UiButton)list.AddItemFromPool()!;
            row.Text = one.titleName;
            row.IsSelected = one == area;
            row.OnClick.Set(() =>
            {
                Page.SetControllerIndex("ShowList", 0);
                // Choosing the area that is already open only closes the list, so an upright page
                // stays on its group.
                if (one != area)
                {
                    OnClickShowMenu(one.free_No);
                }
            });
        }

        if (list.ChildCount > 0)
        {
            // Room for three rows at most, plus 16: with rows of 40, two areas give 96 and five
            // give 136. The height is taken from the first row, hence the check for one.
            list.Height = 16 + (list.GetChildAt(0).Height * Math.Min(areas.Count, MostAreas));
        }

        // Swaps 0 and 1, so a second press on the button closes the list.
        Page.SetControllerIndex("ShowList", 1 - Page.GetController("ShowList")!.SelectedIndex);
        CurrentGcomponent.ChangeColor();
    }

    private void Tell(SceneMessageCMD command, object? para) => SendMessageInModelView(ModelView.Id, command, para);
}

/// <summary>Begins with the spine.</summary>
public sealed class FreeAnimJiZhuFunction(BaseModelView view, FunctionID fid, bool active) : BaseFreeAnimFunction(view, fid, active)
{
    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        // Has to follow the base call, which wires the page and opens the first area; this then
        // replaces that area. If the scene has no such area, a line goes to the log and the page
        // still shows the first.
        OnClickShowMenu("JiZhu");
    }
}

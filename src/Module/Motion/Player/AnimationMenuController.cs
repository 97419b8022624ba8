/*
 * Keeps the motions on offer and the current one in a single object per world, and links the panel
 * with the code that uses it. Callers set the state through ShowAnimMessage, and
 * AnimationMenuPanel reads it when it refreshes. Choices and muscle names travel back and forth as
 * events.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The motions that courseware shows over a model, in a panel of the whole program.</summary>
public sealed class AnimationMenuController
{
    private const string Panel = "AnimationMenuPanelH";

    public event Action<string>? SelectMenuItem;

    public event Action<string>? ShowChinese;

    public static AnimationMenuController Instance => World.Current.Single<AnimationMenuController>();

    public bool Active { get; private set; } = true;

    public List<Animation> animations { get; private set; } = [];

    public Animation? CurrentAimation { get; private set; }

    public bool BackBtnActive { get; private set; }

    public void SetActive(bool active) => Active = active;

    public void ShowAnimMessage(List<Animation> animations, Animation obj)
    {
        (this.animations, CurrentAimation, BackBtnActive) = (animations, obj, true);
        UIManager.ShowModule(Panel);
    }

    /// <summary>
    /// Leaves the list from an earlier call in place, so the panel still offers those motions if
    /// there is more than one.
    /// </summary>
    public void ShowAnimMessage(Animation obj)
    {
        (CurrentAimation, BackBtnActive) = (obj, false);
        UIManager.ShowModule(Panel);
    }

    /// <summary>As it was left.</summary>
    public void ShowAnimMessage() => UIManager.ShowModule(Panel, true);

    public void HideAnimMessagePanel() => UIManager.HideModule(Panel, true);

    /// <summary>
    /// Adds no item: it reports the number of a chosen motion to the subscribers.
    /// </summary>
    public void CreateMenuItem(string AnimationMsg)
    {
        Log.Info("AnimationMenuController CreateMenuItem  SelectMenuItem " + AnimationMsg);
        SelectMenuItem?.Invoke(AnimationMsg);
    }

    public void ShowModelChinese(string chinese) => ShowChinese?.Invoke(chinese);
}

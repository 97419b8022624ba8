/*
 * Gives menu panels a common refresh on new data and passes their button presses to actions
 * registered from outside. The panels look up their controls in BaseAwake and hold the registered
 * actions in fields, which are read only at the moment of a press.
 */
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A panel that refreshes itself when it gets new data.</summary>
public abstract class RefreshingPanel : BasePanel
{
    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (!isResume)
        {
            RefreshUI();
        }

        // On a resume only an object array with exactly one element causes a refresh; null, an
        // empty array or a longer one leaves the panel as it was.
        if (data is object?[] { Length: 1 })
        {
            RefreshUI();
        }
    }
}

public sealed class RightMenuPanelH : RefreshingPanel;

public sealed class RightMenuPanelV : RefreshingPanel;

/// <summary>The right menu of the older model scenes; its buttons add and take away layers.</summary>
public sealed class CanvasRightMenuPanel : RefreshingPanel
{
    private RightMenuControll? rightMenuControll;
    private Action<object>? Add;
    private Action<object>? Reduce;

    public override void BaseAwake()
    {
        base.BaseAwake();
        rightMenuControll = Object.GetBelow<RightMenuControll>(alsoOff: true);
    }

    public void RegistAction(Action<object>? add, Action<object>? reduce, Action<object>? click = null)
    {
        // Replaces the earlier pair; a null action makes its process method do nothing.
        Add = add;
        Reduce = reduce;
    }

    public void AddProcess(RightMenuData data) => Add?.Invoke(data);

    public void ReduceProcess(RightMenuData data) => Reduce?.Invoke(data);

    public void CreateMenuList(object? data)
    {
    }
}

/// <summary>A single back button.</summary>
public sealed class BackBtnPanel : RefreshingPanel
{
    private CanvasButton? BackBtn;
    private Action? BackBtnAction;

    public override void BaseAwake()
    {
        base.BaseAwake();
        BackBtn = Object.Find("BackBtn")?.Get<CanvasButton>();
        // Bound to the method and not to the action, so RegistAction may come later or swap the
        // action without touching the button.
        BackBtn?.OnClick.Add(BackBtnProcess);
    }

    public void RegistAction(Action action) => BackBtnAction = action;

    public void BackBtnProcess() => BackBtnAction?.Invoke();
}

/*
 * Puts the drag handle on its background object on waking, then passes it the view and starting
 * side that Init receives.
 */
namespace Kelto.Module;

/// <summary>The panel that holds the cursor's handle.</summary>
public sealed class CursorModePanel : BasePanel
{
    private CursorUIDrag? uiDrag;

    public override void BaseAwake()
    {
        base.BaseAwake();
        uiDrag = Object.Find("CursorBg")?.GetOrAdd<CursorUIDrag>();
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        // Data of another shape, or a missing background, leaves the handle as it was.
        if (data is (AnatomyModelView view, bool isAtEdge) && uiDrag is not null)
        {
            uiDrag.anatomyModelView = view;
            uiDrag.IsAtEdge = isAtEdge;
        }

        RefreshUI();
    }
}

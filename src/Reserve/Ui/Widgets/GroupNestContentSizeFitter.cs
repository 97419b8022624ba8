using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

public enum FitterMoudle
{
    vertical,
    horizontal,
    grid,
}

/// <summary>Makes a grid as high as its full rows.</summary>
public sealed class GroupNestContentSizeFitter : Component
{
    private const float LayoutDelay = 0.2f;

    public FitterMoudle fitterMoudle { get; set; } = FitterMoudle.grid;

    /// <summary>One child is the pattern for the others and doesn't count.</summary>
    public bool IsHasTemplateInChild { get; set; } = true;

    /// <summary>The height worked out last.</summary>
    public float size { get; private set; }

    public void Refrash(int OneLineCount)
    {
        if (fitterMoudle != FitterMoudle.grid || Object.Get<CanvasGrid>() is not { } grid)
        {
            return;
        }

        int children = Object.Children.Count;
        Object.IsOn = false;
        kelto_log.error_log($"transform.childCount:{children}");
        size = grid.CellSize.Y * ((children - (IsHasTemplateInChild ? 1 : 0)) / OneLineCount);
        grid.Rect.SetHeight(size);
        Tick.AddTimeoutInvoke(InvokeVerticalLayoutGroup, LayoutDelay);
    }

    /// <summary>Switched on again, the grid is laid out with its new height.</summary>
    public void InvokeVerticalLayoutGroup() => this.Alive()?.Object.IsOn = true;
}

namespace Kelto.Module;

/// <summary>Leaves strokes where a finger goes.</summary>
internal interface IPen : IFollowsFinger
{
    /// <summary>Hides what was drawn while the scene is away.</summary>
    void SetVisible(bool isVisible);

    void Clear();
}

using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The standing canvas of the older views.</summary>
[StandIn]
public sealed class UIFunction : Component
{
    public static UIFunction? instance => World.Current.Objects.FindComponent<UIFunction>(alsoOff: true);

    /// <summary>Shown while a view has no part to see.</summary>
    public SceneObject? ImageNoModel { get; set; }

    public SceneObject? Logo { get; set; }

    public void SetLoading(bool active) => SetLoading(active, "加载中...", LoadingBgStyle.Default);

    public void SetLoading(bool active, string content, LoadingBgStyle style) =>
        LoadingManager.Instance.Loading(active, content, style);
}

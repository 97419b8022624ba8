using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The older canvas of trapped nerves: a menu of nerves, one of their points, and the ways back.</summary>
public sealed class CanvasSJKYEntity : OlderTopicCanvas
{
    public bool isH { get; set; }

    /// <summary>The menu of points.</summary>
    public SceneObject? kyUI { get; set; }

    /// <summary>The menu of nerves.</summary>
    public SceneObject? sjUI { get; set; }

    /// <summary>Leads from the points to the nerves.</summary>
    public SceneObject? backUI { get; set; }

    /// <summary>Leads from the region that suffers to the points.</summary>
    public SceneObject? backQYUI { get; set; }

    public SceneObject? rmParent { get; set; }

    public SceneObject? rmKYParent { get; set; }

    /// <summary>Away while the topic is open.</summary>
    public SceneObject? mainCanvas { get; set; }

    public SceneObject? kyCanvas { get; set; }

    /// <summary>The menus when they are open; the other list has them closed.</summary>
    public SceneObject[] RMList { get; set; } = [];

    public SceneObject[] ShowRMList { get; set; } = [];

    public SceneObject? rmStartTemplate { get; set; }

    public SceneObject? rmCenterTemplate { get; set; }

    public SceneObject? rmEndTemplate { get; set; }

    /// <summary>Its selected look follows the skin.</summary>
    public ThemeInitSprite? skinImage { get; set; }
}

namespace Kelto.Module;

/// <summary>How an item of the layer tree shows its parts.</summary>
public enum MenuItemShow
{
    hide = 0,
    mix = 1,
    trans = 2,
    show = 3,
}

public enum NoModelTipState
{
    Hide = 0,
    Show = 1,
}

public enum RendererType
{
    Unknown = 0,
    Skinned = 1,
    Mesh = 2,
    SceneObject = 3,
}

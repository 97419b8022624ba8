namespace Kelto.Module;

/// <summary>How an item of the layer tree shows its parts.</summary>
public enum MenuItemShow
{
    hide = 0,
    mix = 1,
    trans = 2,
    show = 3,
}

/// <summary>Why the program logs in again.</summary>
public enum SystemReenterType
{
    Normal = 0,
    Logout = 1,
    LangSetting = 2,
    Network = 3,
}

public enum NoModelTipState
{
    Hide = 0,
    Show = 1,
}

public enum AssetType
{
    Unknown = 0,
    AudioClip = 1,
    Template = 2,
    Text = 3,
    Texture = 4,
    Sprite = 5,
}

public enum RendererType
{
    Unknown = 0,
    Skinned = 1,
    Mesh = 2,
    SceneObject = 3,
}

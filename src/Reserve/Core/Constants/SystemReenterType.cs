namespace Kelto.Module;

/// <summary>Why the program logs in again.</summary>
public enum SystemReenterType
{
    Normal = 0,
    Logout = 1,
    LangSetting = 2,
    Network = 3,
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

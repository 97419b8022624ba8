namespace Kelto.Module;

/// <summary>Tells the kind of an asset by the folder that it lies in.</summary>
public static class AssetChildPath
{
    private static readonly (string Start, AssetType Type)[] kinds =
    [
        ("Preview", AssetType.Texture), ("Icon", AssetType.Texture),
        ("Dynamic", AssetType.Template), ("Unit", AssetType.Template), ("Effect", AssetType.Template),
        ("Sound", AssetType.AudioClip), ("Sprite", AssetType.Sprite), ("Config", AssetType.Text),
    ];

    public static AssetType GetAssetType(string childPath) =>
        kinds.FirstOrDefault(kind => childPath.StartsWith(kind.Start, StringComparison.OrdinalIgnoreCase)).Type;
}

namespace Kelto.Module;

/// <summary>A captured movement: a picture or film of it, and the file that holds the movement itself.</summary>
public sealed class ActionData
{
    public const int Picture = 1;
    public const int Film = 2;

    /// <summary>The address of the picture or film.</summary>
    public string resource { get; init; } = "";

    public int actionType { get; init; }

    /// <summary>A text that holds address and size of the motion file.</summary>
    public string details { get; init; } = "";

    public string Bvhurl { get; init; } = "";

    public long resourceSize { get; init; }

    public long BvhSize { get; init; }

    public int status { get; init; }

    /// <summary>Where the downloaded file lies; empty without a file.</summary>
    public string ResourceLocalPath => LocalPath(resource);

    public string BvhLocalPath => LocalPath(Bvhurl);

    public override string ToString() => $"{resource} type {actionType} status {status}";

    /// <summary>The server's file names become paths here, so only their bare names count.</summary>
    internal static string LocalPath(string address) =>
        PlainName.IsWebAddress(address) && Path.GetFileName(Uri.UnescapeDataString(new Uri(address).AbsolutePath)) is { } name && PlainName.Is(name)
            ? PublicData.instance.DeepMotionPath + name
            : "";
}

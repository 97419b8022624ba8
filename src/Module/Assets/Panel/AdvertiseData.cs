namespace Kelto.Module;

/// <summary>The server's list of titles for the loading panel.</summary>
public sealed class AdvertiseData
{
    public AdvertiseTxt[] data { get; set; } = [];
}

public sealed class AdvertiseTxt : MyData
{
    public string maintitle { get; set; } = "";

    public string subtitle { get; set; } = "";
}

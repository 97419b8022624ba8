namespace Kelto.Engine;

/// <summary>Where a program finds its files and how large its screen is at first.</summary>
public sealed record WorldOptions
{
    public int ScreenWidth { get; init; } = 1080;

    public int ScreenHeight { get; init; } = 1920;

    /// <summary>The read-only folder with what is installed with the program.</summary>
    public string PackageFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>The user's own folder; none gives a fresh temporary one, as tests want it.</summary>
    public string? DataFolder { get; init; }
}

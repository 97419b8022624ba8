using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

public enum PPTStatus
{
    unziping,
    initial,
    loading,
    play,
    change,
    pause,
    qa,
}

/// <summary>What all parts of the player share: its state, the folders of the courseware, the sizes of page and screen.</summary>
public static class PPTGlobal
{
    private sealed class Shared
    {
        public PPTStatus Status { get; set; } = PPTStatus.initial;

        public string Path { get; set; } = "";

        public string RemotePath { get; set; } = "";

        public Vector2 Screen { get; set; } = new(1920, 1080);

        public Vector2 Document { get; set; } = new(1920, 1080);
    }

    public static PPTStatus pptStatus
    {
        get => Kept.Status;
        set => Kept.Status = value;
    }

    /// <summary>The folder of the courseware; it ends in "/".</summary>
    public static string PPTPath => Kept.Path;

    /// <summary>Where files are fetched that the folder lacks.</summary>
    public static string RemotePPTPath => Kept.RemotePath;

    /// <summary>Records of the views that its pictures stand for.</summary>
    public static string PPTDataPath => PPTPath + "Data/";

    public static float SLIDE_WIDTH => Kept.Screen.X;

    public static float SLIDE_Height => Kept.Screen.Y;

    public static float Set_WIDTH => Kept.Document.X;

    public static float Set_Height => Kept.Document.Y;

    private static Shared Kept => World.Current.Single<Shared>();

    public static void Open(string folder, SlideDoc doc)
    {
        Kept.Path = folder.TrimEnd('/', '\\') + "/";
        string name = Uri.EscapeDataString(Path.GetFileName(folder.TrimEnd('/', '\\')));
        Kept.RemotePath = $"{ServerAddresses.Current.Content}courseware/{name}/";
        Kept.Document = doc is { width: > 0, height: > 0 } ? new Vector2(doc.width, doc.height) : new Vector2(1920, 1080);
        FitScreen();
    }

    public static void FitScreen() => Kept.Screen = new Vector2(World.Current.Screen.Width, World.Current.Screen.Height);
}

namespace Kelto.Engine;

/// <summary>A camera of the machine whose live picture is a texture. Without any camera there are no names to open.</summary>
public abstract class DeviceCamera : IDisposable
{
    private readonly World world = World.Current;

    /// <summary>The cameras that can be opened.</summary>
    public static IReadOnlyList<string> Names => SystemServices.Current.CameraNames?.Invoke() ?? [];

    public string Name { get; protected init; } = "";

    /// <summary>The user has allowed the program to look; none while the system still asks.</summary>
    public abstract bool? IsAllowed { get; }

    public bool IsPlaying { get; private set; }

    /// <summary>None until the first picture has come.</summary>
    public Texture? Picture { get; private set; }

    /// <summary>None when there is no such camera or the system refuses it.</summary>
    public static DeviceCamera? Open(string name, int width, int height) => SystemServices.Current.OpenCamera?.Invoke(name, width, height);

    public void Play()
    {
        if (!IsPlaying)
        {
            IsPlaying = true;
            world.Frame.InputReady += Look;
        }
    }

    public void Stop()
    {
        IsPlaying = false;
        world.Frame.InputReady -= Look;
    }

    public virtual void Dispose()
    {
        Stop();
        Picture?.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>The newest picture as R, G, B, A bytes; none when nothing new has come.</summary>
    protected abstract (byte[] Pixels, int Width, int Height)? Take();

    private void Look()
    {
        if (Take() is not var (pixels, width, height))
        {
            return;
        }

        world.Frame.MustDraw = true; // smooth also while nobody touches the program
        if (Picture?.Width == width && Picture.Height == height)
        {
            Picture.SetPixels(pixels);
            return;
        }

        Picture?.Dispose();
        Picture = new Texture(width, height, pixels) { Name = Name };
    }
}

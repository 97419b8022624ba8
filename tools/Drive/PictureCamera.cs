using Kelto.Engine;

namespace Kelto.Drive;

/// <summary>A camera of the device that sees one picture all the time.</summary>
internal sealed class PictureCamera : DeviceCamera
{
    private const string Title = "Picture";

    private readonly Texture seen;
    private bool isTaken;

    private PictureCamera(Texture seen) => (this.seen, Name) = (seen, Title);

    public override bool? IsAllowed => true;

    /// <summary>The program finds this camera and no other; none for a device without one.</summary>
    public static void Plug(string? file)
    {
        SystemServices services = SystemServices.Current;
        services.CameraNames = () => file is null ? [] : [Title];
        services.OpenCamera = (_, _, _) => file is not null && Texture.FromPicture(File.ReadAllBytes(file)) is { } seen ? new PictureCamera(seen) : null;
    }

    public override void Dispose()
    {
        base.Dispose();
        seen.Dispose();
    }

    protected override (byte[] Pixels, int Width, int Height)? Take()
    {
        bool isNew = !isTaken;
        isTaken = true;
        return isNew ? (seen.Pixels!, seen.Width, seen.Height) : null;
    }
}

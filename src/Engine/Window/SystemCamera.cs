/*
 * Lists the system's cameras through SDL, opens one by name and copies its frames into managed
 * arrays. Names are queried afresh through All; Find turns a name back into an SDL id and a
 * SystemCamera that holds the native handle until Dispose. Take then yields tightly packed
 * four-byte pixels.
 */
using SDL;
using static SDL.SDL3;

namespace Kelto.Engine;

/// <summary>A camera that the system knows.</summary>
internal sealed unsafe class SystemCamera : DeviceCamera
{
    private readonly SDL_Camera* camera;

    private SystemCamera(SDL_Camera* camera, string name)
    {
        this.camera = camera;
        Name = name;
    }

    public static IReadOnlyList<string> AllNames => [.. All().Select(camera => camera.Name)];

    /// <summary>
    /// SDL answers below zero for refused, 0 while the user hasn't decided and above zero for
    /// granted, so null means still undecided.
    /// </summary>
    public override bool? IsAllowed => (int)SDL_GetCameraPermissionState(camera) switch
    {
        0 => null,
        var answer => answer > 0,
    };

    public static DeviceCamera? Find(string name, int width, int height)
    {
        foreach ((SDL_CameraID id, string known) in All())
        {
            if (known == name)
            {
                var wish = new SDL_CameraSpec { format = SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, width = width, height = height };
                SDL_Camera* opened = SDL_OpenCamera(id, &wish);
                return opened == null ? null : new SystemCamera(opened, name);
            }
        }

        return null;
    }

    public override void Dispose()
    {
        base.Dispose();
        SDL_CloseCamera(camera);
    }

    protected override (byte[] Pixels, int Width, int Height)? Take()
    {
        SDL_Surface* frame = SDL_AcquireCameraFrame(camera, null);
        if (frame == null)
        {
            return null;
        }

        SDL_Surface* plain = SDL_ConvertSurface(frame, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888);
        // The converted surface is a copy, so the frame goes back to SDL at once, even when the
        // conversion failed.
        SDL_ReleaseCameraFrame(camera, frame);
        if (plain == null)
        {
            return null;
        }

        (int width, int height) = (plain->w, plain->h);
        byte[] pixels = new byte[width * height * 4];
        // Rows may be padded: with width 3 and pitch 16, row 1 is read from byte 16 but written at
        // byte 12.
        for (int row = 0; row < height; row++)
        {
            new ReadOnlySpan<byte>((byte*)plain->pixels + (row * plain->pitch), width * 4).CopyTo(pixels.AsSpan(row * width * 4));
        }

        SDL_DestroySurface(plain);
        return (pixels, width, height);
    }

    private static List<(SDL_CameraID Id, string Name)> All()
    {
        var found = new List<(SDL_CameraID, string)>();
        int count = 0;
        // If the camera subsystem doesn't start, ids stays null and count 0, so the list is empty.
        SDL_CameraID* ids = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_CAMERA) ? SDL_GetCameras(&count) : null;
        for (int i = 0; i < count; i++)
        {
            found.Add((ids[i], SDL_GetCameraName(ids[i]) ?? ""));
        }

        SDL_free(ids);
        return found;
    }
}

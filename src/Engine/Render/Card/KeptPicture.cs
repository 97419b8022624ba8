using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>A finished picture on the graphics card, the top row first, that stays until what it shows has changed.</summary>
internal sealed class KeptPicture : IDisposable
{
    private readonly GL gl;
    private readonly uint buffer;

    public KeptPicture(GL gl, int width, int height)
    {
        this.gl = gl;
        (Width, Height) = (width, height);
        Texture = SceneBuffer.MakeTexture(gl, width, height, InternalFormat.Rgba8, PixelFormat.Rgba, PixelType.UnsignedByte);
        buffer = gl.GenFramebuffer();
        Begin();
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);
    }

    public int Width { get; }

    public int Height { get; }

    public uint Texture { get; }

    /// <summary>Stands for all that the picture shows; another value means that it must be drawn anew.</summary>
    public long Shows { get; set; }

    /// <summary>Drawn with smooth edges. Without a graphics card that waits until the scene stands still.</summary>
    public bool IsFine { get; set; }

    /// <summary>Frames for which the picture has stayed as it is.</summary>
    public int StillFrames { get; set; }

    public void Begin() => gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);

    /// <summary>Copies an area of another picture, which fills this one.</summary>
    public void Take(KeptPicture other, PixelArea area)
    {
        other.Begin();
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        gl.CopyTexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, area.Left, area.Top, (uint)Width, (uint)Height);
    }

    /// <summary>R, G, B, A bytes from the top row down, written into an array of a reading before where it fits.</summary>
    public unsafe byte[] Read(byte[]? before = null)
    {
        int length = Width * Height * 4;
        byte[] pixels = before?.Length == length ? before : new byte[length];
        Begin();
        fixed (byte* to = pixels)
        {
            gl.ReadPixels(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, to);
        }

        return pixels;
    }

    public void Dispose()
    {
        gl.DeleteTexture(Texture);
        gl.DeleteFramebuffer(buffer);
    }
}

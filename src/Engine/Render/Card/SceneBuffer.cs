/*
 * Holds the framebuffers for one size of picture and the textures that receive their result.
 * Drawing starts with Begin; End then resolves the samples into Colour and Depth, which must
 * happen before either is read. BeginCovered and EndCovered enclose a later pass that changes
 * Colour only where something was drawn, while Depth is free to be sampled. With one sample, Begin
 * draws straight into the two textures and End has nothing to do.
 */
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>Colour and depth in which cameras draw parts, with smooth edges where the card can afford them.</summary>
internal sealed unsafe class SceneBuffer : IDisposable
{
    private readonly GL gl;
    /// <summary>
    /// The three smooth names stay 0 unless there is more than one sample.
    /// </summary>
    private readonly uint smooth;
    private readonly uint smoothColour;
    private readonly uint smoothDepth;
    private readonly uint plain;
    private readonly uint covered;
    /// <summary>
    /// A copy of Depth for testing only, so that a program may sample Depth itself without reading
    /// a texture that is attached to the framebuffer in use.
    /// </summary>
    private readonly uint coveredDepth;

    public SceneBuffer(GL gl, int width, int height, int samples)
    {
        // This and the sizes come first, because MakeStore reads them from the instance.
        this.gl = gl;
        (Width, Height, Samples) = (width, height, samples);
        Colour = MakeTexture(gl, width, height, InternalFormat.Rgba8, PixelFormat.Rgba, PixelType.UnsignedByte);
        // Has the same format as the depth stores from MakeDepth; OpenGL refuses to blit depth
        // between different formats.
        Depth = MakeTexture(gl, width, height, InternalFormat.DepthComponent24, PixelFormat.DepthComponent, PixelType.UnsignedInt);
        plain = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, plain);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Colour, 0);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, Depth, 0);
        covered = gl.GenFramebuffer();
        coveredDepth = MakeDepth(1);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, covered);
        // Shares the colour texture with the plain framebuffer, so what is drawn here changes the
        // finished colours in place.
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Colour, 0);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, coveredDepth);
        if (samples > 1)
        {
            smoothColour = MakeStore(InternalFormat.Rgba8, samples);
            smoothDepth = MakeDepth(samples);
            smooth = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, smooth);
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, smoothColour);
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, smoothDepth);
        }
    }

    public int Width { get; }

    public int Height { get; }

    public int Samples { get; }

    public uint Colour { get; }

    public uint Depth { get; }

    /// <summary>The frame in which it was last needed.</summary>
    public long LastUse { get; set; }

    /// <summary>
    /// Makes a single level with undefined content and leaves the texture bound. The filters must
    /// be set, since the default one expects smaller levels and would make the texture incomplete.
    /// Rgba8 is smoothed between pixels, other formats such as depth are read exactly.
    /// </summary>
    public static uint MakeTexture(GL gl, int width, int height, InternalFormat format, PixelFormat from, PixelType type)
    {
        uint id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, id);
        gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)width, (uint)height, 0, from, type, null);
        int filter = format == InternalFormat.Rgba8 ? (int)TextureMinFilter.Linear : (int)TextureMinFilter.Nearest;
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        return id;
    }

    /// <summary>
    /// Only binds; clearing and the viewport are left to the caller.
    /// </summary>
    public void Begin() => gl.BindFramebuffer(FramebufferTarget.Framebuffer, Samples > 1 ? smooth : plain);

    /// <summary>Brings the samples together, so that colour and depth can be read.</summary>
    public void End()
    {
        if (Samples > 1)
        {
            gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, smooth);
            gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, plain);
            // The scissor test would cut the blit down to its rectangle.
            gl.Disable(EnableCap.ScissorTest);
            gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
            gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
        }
    }

    /// <summary>
    /// Goes on with the finished colours where parts have been drawn, and leaves the empty ground out. The depth can
    /// be read meanwhile, so another one tells where that is.
    /// </summary>
    public void BeginCovered()
    {
        // Copies the resolved depth, so with several samples End must have run before.
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, plain);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, covered);
        gl.Disable(EnableCap.ScissorTest);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, covered);
        gl.Enable(EnableCap.DepthTest);
        gl.DepthMask(false);
        gl.DepthFunc(DepthFunction.Greater);
        // Every fragment now gets depth 1 and passes only where the stored depth is less: over a
        // part at 0.98 it is drawn, over ground cleared to 1 it is not. Depth writes are off, so
        // the copy stays as it is during the pass.
        gl.DepthRange(1, 1);
    }

    public void EndCovered()
    {
        // Without the full range, later parts would all land at depth 1, and without the mask
        // neither draws nor clears would write depth. The depth function stays at Greater and the
        // covered framebuffer stays bound.
        gl.DepthRange(0, 1);
        gl.DepthMask(true);
        gl.Disable(EnableCap.DepthTest);
    }

    public void Dispose()
    {
        // The buffer owns both textures, so their names must not be used after this.
        gl.DeleteTexture(Colour);
        gl.DeleteTexture(Depth);
        gl.DeleteFramebuffer(plain);
        gl.DeleteFramebuffer(covered);
        gl.DeleteRenderbuffer(coveredDepth);
        if (Samples > 1)
        {
            gl.DeleteRenderbuffer(smoothColour);
            gl.DeleteRenderbuffer(smoothDepth);
            gl.DeleteFramebuffer(smooth);
        }
    }

    private uint MakeDepth(int samples) => MakeStore(InternalFormat.DepthComponent24, samples);

    private uint MakeStore(InternalFormat format, int samples)
    {
        uint id = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, id);
        // One sample is asked for as 0, which gives plain storage like that of a texture; a
        // framebuffer is complete only if its attachments agree in their number of samples.
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples > 1 ? (uint)samples : 0, format, (uint)Width, (uint)Height);
        return id;
    }
}

using Silk.NET.OpenGL;
using SkiaSharp;

namespace Kelto.Engine;

/// <summary>
/// Draws a world into the window: first the cameras with a render texture, then cameras and page sheets over
/// each other in one rising order. Every layer is kept, so only what has changed is drawn again.
/// </summary>
public sealed class Renderer : IDisposable
{
    private readonly World world;
    private readonly GL gl;
    private readonly GRContext? card;
    private readonly CameraPictures pictures;
    private readonly CardProgram sheetProgram;
    private readonly uint noArrays;
    private readonly Dictionary<RenderTexture, DrawnTexture> targets = [];
    private readonly Dictionary<IPagePainter, PageSheet> sheets = [];
    private readonly Dictionary<Camera, KeptPicture> views = [];
    private readonly List<Camera> windowCameras = [];
    private readonly List<Camera> single = [];
    private readonly List<uint> layers = [];
    private int lastLayers;
    private KeptPicture? leaving;

    /// <param name="world">What is drawn.</param>
    /// <param name="gl">The functions of the current context.</param>
    /// <param name="findFunction">Finds a function of OpenGL by its name.</param>
    /// <param name="hasCard">Whether a graphics card does the work; none finds out.</param>
    public Renderer(World world, GL gl, Func<string, nint> findFunction, bool? hasCard = null)
    {
        (this.world, this.gl) = (world, gl);
        string name = gl.GetStringS(StringName.Renderer) ?? "";
        HasCard = hasCard ?? !(name.Contains("llvmpipe", StringComparison.Ordinal) || name.Contains("softpipe", StringComparison.Ordinal));
        if (HasCard)
        {
            // Skia takes any answer for a name with "egl" as proof that EGL is there, and would call it.
            using var functions = GRGlInterface.Create(
                wanted => wanted.StartsWith("egl", StringComparison.Ordinal) ? 0 : findFunction(wanted));
            card = GRContext.CreateGl(functions);
        }

        pictures = new CameraPictures(gl, HasCard);
        sheetProgram = new CardProgram(gl, 0, "sheet.vert", "plain.frag", "picture.glsl");
        noArrays = gl.GenVertexArray();
        world.Single<Door>().Renderer = this;
        Log.Info($"Draws with {name}.");
    }

    private sealed class Door
    {
        public Renderer? Renderer { get; set; }
    }

    /// <summary>False where the processor has to do the card's work.</summary>
    public bool HasCard { get; }

    /// <summary>Off for those who compare pictures pixel by pixel.</summary>
    public bool SmoothsEdges { set => pictures.SmoothsEdges = value; }

    /// <summary>None while the world has no window.</summary>
    internal static Renderer? Of(World world) => world.Single<Door>().Renderer;

    /// <summary>Brings the window's picture up to date; false when nothing visible has changed.</summary>
    public bool Draw(bool mustDraw = false)
    {
        ShownThings shown = world.Single<ShownThings>();
        pictures.Follow(world, shown);
        SortCameras(shown);
        foreach (DrawnTexture target in targets.Values)
        {
            target.Update(pictures, shown);
        }

        pictures.FollowPictures(shown);
        bool changed = UpdateLayers(shown) || mustDraw || leaving is not null;
        if (changed)
        {
            Compose();
        }

        return changed;
    }

    /// <summary>Keeps what the window shows for a <see cref="WindowFade"/>; false when nothing was drawn yet.</summary>
    internal bool KeepPicture()
    {
        if (layers.Count > 0)
        {
            pictures.Lay(ref leaving, world.Screen.Width, world.Screen.Height, layers);
        }

        return layers.Count > 0;
    }

    /// <summary>Reads the window's picture, R, G, B, A bytes from the top row down.</summary>
    /// <param name="asSeen">As it was drawn last, also while things move; else all of it is drawn finely.</param>
    public unsafe Texture ReadWindow(bool asSeen = false)
    {
        if (asSeen)
        {
            Compose();
        }
        else
        {
            pictures.MustBeFine = true;
            Draw(mustDraw: true);
            pictures.MustBeFine = false;
        }

        int width = world.Screen.Width;
        int height = world.Screen.Height;
        byte[] pixels = new byte[width * height * 4];
        fixed (byte* to = pixels)
        {
            // Row by row from below, so that the top row comes first.
            gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, to);
        }

        TurnOver(pixels, width * 4);
        return new Texture(width, height, pixels);
    }

    /// <summary>Draws one camera into a texture at once, as fine as a picture that stands still.</summary>
    public void DrawNow(Camera camera, RenderTexture into)
    {
        ShownThings shown = world.Single<ShownThings>();
        pictures.MustBeFine = true;
        pictures.Follow(world, shown);
        DrawnTexture target = Target(into);
        target.Cameras.Clear();
        target.Cameras.Add(camera);
        RenderTexture? usual = camera.Target;
        camera.Target = into; // tells the shape of the picture
        target.Update(pictures, shown);
        pictures.MustBeFine = false;
        camera.Target = usual;
    }

    /// <summary>Lays the kept pictures of cameras, and of the pages before each, over each other.</summary>
    internal void Gather(IReadOnlyCollection<Camera> cameras, RenderTexture into)
    {
        List<(float Order, uint Picture)> found =
        [
            .. cameras.Where(views.ContainsKey).Select(camera => (camera.Order, views[camera].Texture)),
            .. sheets.Where(sheet => cameras.Any(camera => camera.Order == sheet.Key.Order)).Select(sheet => (sheet.Key.Order, sheet.Value.Texture)),
        ];
        Target(into).Lay(pictures, [.. found.OrderBy(static layer => layer.Order).Select(static layer => layer.Picture)]);
    }

    public void Dispose()
    {
        world.Single<Door>().Renderer = null;
        foreach (IDisposable? thing in targets.Values.Concat<IDisposable?>(sheets.Values).Concat(views.Values))
        {
            thing?.Dispose();
        }

        leaving?.Dispose();
        card?.Dispose();
        sheetProgram.Dispose();
        pictures.Dispose();
    }

    private static void TurnOver(byte[] pixels, int rowLength)
    {
        byte[] row = new byte[rowLength];
        for (int top = 0, below = pixels.Length - rowLength; top < below; top += rowLength, below -= rowLength)
        {
            System.Buffer.BlockCopy(pixels, top, row, 0, rowLength);
            System.Buffer.BlockCopy(pixels, below, pixels, top, rowLength);
            System.Buffer.BlockCopy(row, 0, pixels, below, rowLength);
        }
    }

    /// <summary>Parts the cameras into those of the window and those of each render texture, the lowest first.</summary>
    private void SortCameras(ShownThings shown)
    {
        windowCameras.Clear();
        foreach (DrawnTexture target in targets.Values)
        {
            target.Cameras.Clear();
        }

        foreach (Camera camera in shown.Cameras)
        {
            if (camera.ShowsAnything)
            {
                Insert(camera.Target is null ? windowCameras : Target(camera.Target).Cameras, camera);
            }
        }

        foreach ((RenderTexture texture, DrawnTexture target) in targets)
        {
            if (target.Cameras.Count == 0 && texture.IsDisposed)
            {
                target.Dispose();
                pictures.Textures.SetDrawn(texture, 0);
                targets.Remove(texture);
            }
        }
    }

    private static void Insert(List<Camera> cameras, Camera camera)
    {
        int at = cameras.Count;
        while (at > 0 && cameras[at - 1].Order > camera.Order)
        {
            at--;
        }

        cameras.Insert(at, camera);
    }

    private DrawnTexture Target(RenderTexture texture)
    {
        if (!targets.TryGetValue(texture, out DrawnTexture? target))
        {
            target = new DrawnTexture(texture, card);
            targets[texture] = target;
        }

        return target;
    }

    /// <summary>Each camera and each page painter has a picture of its own.</summary>
    private bool UpdateLayers(ShownThings shown)
    {
        IReadOnlyList<IPagePainter> painters = world.Single<PageSheets>().Painters;
        DropUnused(sheets, painters);
        DropUnused(views, windowCameras);
        layers.Clear();
        bool changed = false;
        int next = 0;
        for (int i = 0; i <= painters.Count; i++)
        {
            float order = i < painters.Count ? painters[i].Order : float.MaxValue;
            for (; next < windowCameras.Count && windowCameras[next].Order <= order; next++)
            {
                changed |= UpdateView(windowCameras[next], shown);
            }

            changed |= i < painters.Count && UpdateSheet(painters[i]);
        }

        var hash = default(HashCode);
        layers.ForEach(layer => hash.Add(layer));
        int now = hash.ToHashCode();
        changed |= now != lastLayers;
        lastLayers = now;
        return changed;
    }

    private bool UpdateView(Camera camera, ShownThings shown)
    {
        single.Clear();
        single.Add(camera);
        KeptPicture? kept = views.GetValueOrDefault(camera);
        bool changed = pictures.Update(ref kept, single, world.Screen.Width, world.Screen.Height, shown);
        views[camera] = kept!;
        layers.Add(kept!.Texture);
        return changed;
    }

    private bool UpdateSheet(IPagePainter painter)
    {
        if (!sheets.TryGetValue(painter, out PageSheet? sheet))
        {
            sheet = new PageSheet(gl, card);
            sheets[painter] = sheet;
        }

        card?.ResetContext();
        bool changed = sheet.Update(painter, world.Screen.Width, world.Screen.Height);
        layers.Add(sheet.Texture);
        return changed;
    }

    /// <summary>Lets go of the first that is no longer used; one a frame is enough.</summary>
    private static void DropUnused<TKey, TValue>(Dictionary<TKey, TValue> known, IReadOnlyList<TKey> used)
        where TKey : notnull
        where TValue : IDisposable
    {
        foreach ((TKey key, TValue thing) in known)
        {
            if (!used.Contains(key))
            {
                thing.Dispose();
                known.Remove(key);
                return;
            }
        }
    }

    private void Compose()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, (uint)world.Screen.Width, (uint)world.Screen.Height);
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.ColorMask(true, true, true, true);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.Enable(EnableCap.Blend);
        gl.BindVertexArray(noArrays);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindSampler(0, 0);
        sheetProgram.Use();
        sheetProgram.Set("Picture", 0);
        layers.ForEach(Lay);
        LayLeaving(world.Single<WindowFade>().Strength);
    }

    /// <summary>Lays the last picture over the new one, and lets go of it when it has faded.</summary>
    private void LayLeaving(float strength)
    {
        if (leaving is null)
        {
            return;
        }

        if (strength > 0)
        {
            gl.BlendColor(0, 0, 0, strength);
            gl.BlendFunc(BlendingFactor.ConstantAlpha, BlendingFactor.OneMinusConstantAlpha);
            Lay(leaving.Texture);
            return;
        }

        leaving.Dispose();
        leaving = null;
    }

    private void Lay(uint layer)
    {
        gl.BindTexture(TextureTarget.Texture2D, layer);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}

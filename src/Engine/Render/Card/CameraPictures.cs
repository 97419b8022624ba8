/*
 * Redraws the picture of a group of cameras only when a hash of what they show differs, or when a
 * rough picture has to become a fine one. Follow comes first in a frame: it refreshes the parts
 * and raises a count for each layer that changed, and FollowPictures raises more. Update hashes
 * the cameras with those counts, compares the result with the kept picture and, if needed, draws
 * through a pooled SceneBuffer. The kept pictures belong to the callers, who pass them by
 * reference.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>Draws groups of cameras into kept pictures, and only when something that they see has changed.</summary>
internal sealed class CameraPictures(GL gl, bool hasCard) : IDisposable
{
    private const int FineSamples = 4;
    /// <summary>
    /// Update counts the calls in a row that find nothing changed. Unless the world is playing, the
    /// sixth finds 6 &lt; 6 false and redraws a rough picture finely.
    /// </summary>
    private const int FramesUntilFine = 6;
    private const int KeepUnusedBuffers = 120;
    private readonly CardMeshes meshes = new(gl);
    private readonly Surfaces surfaces = new(gl);
    private readonly OutlinePass outlines = new(gl);
    private readonly Lighting light = new();
    private readonly List<SceneBuffer> buffers = [];
    private readonly List<SkinnedRenderer> bending = [];
    private readonly int[] layerVersions = new int[32];
    private PartPass? parts;
    private PicturePass? whole;
    private VisibleTriangles? visible;
    private KeptPicture? beforeThrough;
    private KeptPicture? throughPart;
    private long frame;

    public CardTextures Textures { get; } = new(gl);

    private PicturePass Whole => whole ??= new PicturePass(gl, surfaces, Textures);

    /// <summary>Set while somebody reads the picture.</summary>
    public bool MustBeFine { get; set; }

    /// <summary>Reads what has changed in the scene; once a frame, before pictures are asked for.</summary>
    public void Follow(World world, ShownThings shown)
    {
        frame++;
        light.Follow(shown.Lights);
        meshes.BeginFrame(mayWaitForNext: hasCard && !MustBeFine); // without a card each further picture takes longer than the rest
        int objects = world.Objects.Version;
        SkinnedRenderer.BendAll(shown.Renderers, bending);
        for (int i = 0; i < shown.Renderers.Count; i++)
        {
            MeshRenderer renderer = shown.Renderers[i];
            DrawnPart part = renderer.Drawn ??= new DrawnPart(renderer);
            // Read before Refresh, after which the part may be on another layer. A part that goes
            // from layer 2 to 5 must vanish from pictures of 2 and appear in those of 5, so both
            // counts rise.
            int layer = part.Layer;
            if (renderer is Line line && Viewer(shown, renderer.Object.Layer) is { } viewer)
            {
                line.TurnTo(viewer);
            }

            if (part.Refresh(objects, meshes, surfaces))
            {
                layerVersions[layer]++;
                layerVersions[part.Layer]++;
            }
        }

        // Each round clears the lowest set bit: 0b1010 raises the counts of layers 1 and 3, then
        // the loop ends.
        for (int changed = shown.LayersChanged; changed != 0; changed &= changed - 1)
        {
            layerVersions[BitOperations.TrailingZeroCount(changed)]++;
        }

        shown.LayersChanged = 0;
        if (frame % 600 == 0)
        {
            meshes.Sweep();
            Textures.Sweep();
        }
    }

    /// <summary>Notices pictures on parts that were drawn anew, also by cameras of this frame.</summary>
    public void FollowPictures(ShownThings shown)
    {
        foreach (MeshRenderer renderer in shown.Renderers)
        {
            if (renderer.Drawn is { } part && part.FollowPictures())
            {
                layerVersions[part.Layer]++;
            }
        }
    }

    /// <summary>Off for those who compare pictures pixel by pixel.</summary>
    public bool SmoothsEdges { get; set; } = true;

    /// <summary>Brings a kept picture up to date; true when it had to be drawn.</summary>
    public bool Update(ref KeptPicture? kept, List<Camera> cameras, int width, int height, ShownThings shown)
    {
        Fit(ref kept, width, height);
        long shows = Hash(cameras);
        bool isSame = kept!.Shows == shows;
        kept.StillFrames = isSame ? kept.StillFrames + 1 : 0;
        bool mayMove = kept.StillFrames < FramesUntilFine || cameras[0].World.Frame.IsPlaying; // a movement rests at its turning points
        // An unchanged rough picture is kept while it may still move, but MustBeFine has it drawn
        // finely at once.
        if (isSame && (kept.IsFine || (mayMove && !MustBeFine)))
        {
            return false;
        }

        kept.Shows = shows;
        bool isBare = SeeNothing(cameras, shown);
        // With a card the first drawing is fine already. Without one it is rough, and a later call
        // that gets here with isSame makes it fine.
        kept.IsFine = hasCard || isSame || MustBeFine || isBare;
        Draw(kept, cameras, shown, kept.IsFine && !isBare && SmoothsEdges ? FineSamples : 1);
        return true;
    }

    public void Lay(ref KeptPicture? kept, int width, int height, IReadOnlyList<uint> layers)
    {
        Fit(ref kept, width, height);
        Whole.Lay(kept!, layers);
    }

    public void Dispose()
    {
        meshes.Dispose();
        surfaces.Dispose();
        Textures.Dispose();
        outlines.Dispose();
        visible?.Dispose();
        whole?.Dispose();
        beforeThrough?.Dispose();
        throughPart?.Dispose();
        buffers.ForEach(buffer => buffer.Dispose());
    }

    /// <summary>The first camera that sees a layer; ribbons turn to it.</summary>
    private static Camera? Viewer(ShownThings shown, int layer)
    {
        foreach (Camera camera in shown.Cameras)
        {
            if ((camera.LayerMask & (1 << layer)) != 0)
            {
                return camera;
            }
        }

        return null;
    }

    /// <summary>Behind a page there is often no part at all, only grounds, which have no edges to smooth.</summary>
    private static bool SeeNothing(List<Camera> cameras, ShownThings shown)
    {
        int layers = cameras.Aggregate(0, (mask, camera) => mask | camera.LayerMask);
        return !shown.Renderers.Any(renderer => (layers & (1 << renderer.Object.Layer)) != 0);
    }

    /// <summary>
    /// Materials and textures go in with their versions, so a change inside the same object is
    /// noticed. The seed of HashCode differs between runs, so the value means nothing outside this
    /// process.
    /// </summary>
    private long Hash(List<Camera> cameras)
    {
        var hash = default(HashCode);
        hash.Add(light.Hash());
        foreach (Camera camera in cameras)
        {
            hash.Add(camera.View);
            hash.Add(camera.Projection);
            hash.Add(camera.Viewport);
            hash.Add(camera.Ground);
            hash.Add(camera.LayerMask);
            hash.Add(camera.ShowsOutlines);
            hash.Add(camera.Through);
            hash.Add(camera.Through?.Version);
            hash.Add(camera.ThroughPicture);
            hash.Add(camera.ThroughPicture?.Version);
            for (int layer = 0; layer < layerVersions.Length; layer++)
            {
                // An unseen layer adds 0 in place of its count, so changes there do not alter the
                // hash.
                hash.Add((camera.LayerMask & (1 << layer)) != 0 ? layerVersions[layer] : 0);
            }
        }

        // Bit 32 is set on top of the 32 hash bits, so the result is never 0, the default of a
        // long.
        return (uint)hash.ToHashCode() | (1L << 32);
    }

    private void Draw(KeptPicture kept, List<Camera> cameras, ShownThings shown, int samples)
    {
        SceneBuffer buffer = Buffer(kept.Width, kept.Height, samples);
        buffer.Begin();
        // Clearing obeys the scissor box and the depth mask. Clear leaves the scissor test on for
        // the last camera's area, so without these two lines old colour or depth could remain
        // outside it.
        gl.Disable(EnableCap.ScissorTest);
        gl.DepthMask(true);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        parts ??= new PartPass(gl, Textures);
        // Only a rough picture gets the VisibleTriangles, made at the first need. A fine one has
        // to set null, because parts is shared between pictures.
        parts.Visible = kept.IsFine ? null : visible ??= new VisibleTriangles(gl);
        foreach (Camera camera in cameras)
        {
            Clear(camera);
            parts.Draw(camera, shown.Renderers, light);
            if (camera.ShowsOutlines)
            {
                outlines.Draw(camera, shown.Renderers);
            }
        }

        buffer.End();
        // Only the material of the first camera counts for the group. The scene is finished into
        // beforeThrough, the camera's area goes into throughPart, and the material draws that, or
        // ThroughPicture, into the kept picture. Both helpers are shared, so groups of different
        // sizes make Fit rebuild them.
        if (cameras[0].Through is { } material)
        {
            Fit(ref beforeThrough, kept.Width, kept.Height);
            Whole.Finish(beforeThrough!, buffer, cameras[0], parts.SeeThroughShare);
            var area = PixelArea.Of(cameras[0], kept.Height);
            Fit(ref throughPart, area.Width, area.Height);
            throughPart!.Take(beforeThrough!, area);
            uint picture = cameras[0].ThroughPicture is { } other ? Textures.Find(other) : throughPart.Texture;
            Whole.Through(kept, picture, material, area);
        }
        else
        {
            Whole.Finish(kept, buffer, cameras[0], parts.SeeThroughShare);
        }
    }

    private void Fit(ref KeptPicture? kept, int width, int height)
    {
        if (kept is null || kept.Width != width || kept.Height != height)
        {
            kept?.Dispose();
            kept = new KeptPicture(gl, width, height);
        }
    }

    /// <summary>
    /// Clearing ignores the viewport, so the scissor box keeps it within this camera's area and
    /// spares what other cameras drew beside it. The casts cut off fractions: half of 1001 pixels,
    /// 500.5, becomes 500.
    /// </summary>
    private void Clear(Camera camera)
    {
        Vector4 area = camera.PixelRectangle;
        gl.Viewport((int)area.X, (int)area.Y, (uint)area.Z, (uint)area.W);
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor((int)area.X, (int)area.Y, (uint)area.Z, (uint)area.W);
        if (camera.Ground is { } ground)
        {
            // The colour is written multiplied by its alpha: red 1 at alpha 0.5 becomes 0.5.
            gl.ClearColor(ground.R * ground.A, ground.G * ground.A, ground.B * ground.A, ground.A);
            gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        }
        else
        {
            gl.Clear(ClearBufferMask.DepthBufferBit);
        }
    }

    private SceneBuffer Buffer(int width, int height, int samples)
    {
        SceneBuffer? found = buffers.Find(
            buffer => buffer.Width == width && buffer.Height == height && buffer.Samples == samples);
        if (found is null)
        {
            // Old buffers go only when a new one is needed: at frame 500, those last used before
            // frame 380. ToArray makes a copy, since removing from the list while walking it would
            // throw.
            foreach (SceneBuffer old in buffers.Where(buffer => buffer.LastUse < frame - KeepUnusedBuffers).ToArray())
            {
                old.Dispose();
                buffers.Remove(old);
            }

            found = new SceneBuffer(gl, width, height, samples);
            buffers.Add(found);
        }

        found.LastUse = frame;
        return found;
    }
}

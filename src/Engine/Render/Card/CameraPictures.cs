using System.Numerics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>Draws groups of cameras into kept pictures, and only when something that they see has changed.</summary>
internal sealed class CameraPictures(GL gl, bool hasCard) : IDisposable
{
    private const int FineSamples = 4;
    private const int FramesUntilFine = 6;
    private const int KeepUnusedBuffers = 120;
    private readonly CardMeshes meshes = new(gl);
    private readonly Surfaces surfaces = new(gl);
    private readonly Lighting light = new();
    private readonly List<SceneBuffer> buffers = [];
    private readonly CardProgram finish = new(gl, 0, "sheet.vert", "finish.frag", isLit: false);
    private readonly uint noArrays = gl.GenVertexArray();
    private readonly int[] layerVersions = new int[32];
    private PartPass? parts;
    private long frame;

    public CardTextures Textures { get; } = new(gl);

    /// <summary>Set while somebody reads the picture.</summary>
    public bool MustBeFine { get; set; }

    public int Triangles => parts?.Triangles ?? 0;

    /// <summary>Reads what has changed in the scene; once a frame, before pictures are asked for.</summary>
    public void Follow(World world, ShownThings shown)
    {
        frame++;
        light.Follow(shown.Lights);
        int objects = world.Objects.Version;
        for (int i = 0; i < shown.Renderers.Count; i++)
        {
            MeshRenderer renderer = shown.Renderers[i];
            DrawnPart part = renderer.Drawn ??= new DrawnPart(renderer);
            int layer = part.Layer;
            if (part.Refresh(objects, meshes, surfaces))
            {
                layerVersions[layer]++;
                layerVersions[part.Layer]++;
            }
        }

        for (int left = shown.LayersLeft; left != 0; left &= left - 1)
        {
            layerVersions[BitOperations.TrailingZeroCount(left)]++;
        }

        shown.LayersLeft = 0;
        if (frame % 600 == 0)
        {
            meshes.Sweep();
            Textures.Sweep();
        }
    }

    /// <summary>Brings a kept picture up to date; true when it had to be drawn.</summary>
    public bool Update(ref KeptPicture? kept, List<Camera> cameras, int width, int height, ShownThings shown)
    {
        if (kept is null || kept.Width != width || kept.Height != height)
        {
            kept?.Dispose();
            kept = new KeptPicture(gl, width, height);
        }

        long shows = Hash(cameras);
        bool isSame = kept.Shows == shows;
        kept.StillFrames = isSame ? kept.StillFrames + 1 : 0;
        if (isSame && (kept.IsFine || (kept.StillFrames < FramesUntilFine && !MustBeFine)))
        {
            return false;
        }

        kept.Shows = shows;
        kept.IsFine = hasCard || isSame || MustBeFine;
        Draw(kept, cameras, shown);
        return true;
    }

    public void Dispose()
    {
        meshes.Dispose();
        surfaces.Dispose();
        Textures.Dispose();
        finish.Dispose();
        buffers.ForEach(buffer => buffer.Dispose());
    }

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
            for (int layer = 0; layer < layerVersions.Length; layer++)
            {
                hash.Add((camera.LayerMask & (1 << layer)) != 0 ? layerVersions[layer] : 0);
            }
        }

        return (uint)hash.ToHashCode() | (1L << 32);
    }

    private void Draw(KeptPicture kept, List<Camera> cameras, ShownThings shown)
    {
        SceneBuffer buffer = Buffer(kept.Width, kept.Height, kept.IsFine ? FineSamples : 1);
        buffer.Begin();
        gl.Disable(EnableCap.ScissorTest);
        gl.DepthMask(true);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        parts ??= new PartPass(gl, Textures);
        foreach (Camera camera in cameras)
        {
            Clear(camera);
            parts.Draw(camera, shown.Renderers, light);
        }

        buffer.End();
        Finish(kept, buffer, cameras[0]);
    }

    private void Clear(Camera camera)
    {
        Vector4 area = camera.PixelRectangle;
        gl.Viewport((int)area.X, (int)area.Y, (uint)area.Z, (uint)area.W);
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor((int)area.X, (int)area.Y, (uint)area.Z, (uint)area.W);
        if (camera.Ground is { } ground)
        {
            gl.ClearColor(ground.R * ground.A, ground.G * ground.A, ground.B * ground.A, ground.A);
            gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        }
        else
        {
            gl.Clear(ClearBufferMask.DepthBufferBit);
        }
    }

    private void Finish(KeptPicture kept, SceneBuffer buffer, Camera camera)
    {
        kept.Begin();
        gl.Viewport(0, 0, (uint)kept.Width, (uint)kept.Height);
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        gl.Disable(EnableCap.CullFace);
        finish.Use();
        finish.Set("Picture", 0);
        finish.Set("Depth", 1);
        gl.ActiveTexture(TextureUnit.Texture1);
        gl.BindTexture(TextureTarget.Texture2D, buffer.Depth);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, buffer.Colour);
        float radius = MathF.Max(2, 0.0045f * kept.Height);
        float half = camera.IsOrthographic ? camera.HalfHeight : MathF.Tan(Angles.Radians(camera.FieldOfView) / 2);
        finish.Set("Pixel", new Vector2(1f / kept.Width, 1f / kept.Height));
        finish.Set("Radius", radius);
        finish.Set("Range", new Vector4(camera.Near, camera.Far, 2 * half * radius / kept.Height, camera.IsOrthographic ? 1 : 0));
        gl.BindVertexArray(noArrays);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    private SceneBuffer Buffer(int width, int height, int samples)
    {
        SceneBuffer? found = buffers.Find(
            buffer => buffer.Width == width && buffer.Height == height && buffer.Samples == samples);
        if (found is null)
        {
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

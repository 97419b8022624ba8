using System.Numerics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>
/// Where the processor draws, parts that lay wholly behind others in the last picture are left out while the scene
/// moves. The fine picture that follows holds everything again.
/// </summary>
internal sealed unsafe class HiddenParts(GL gl) : IDisposable
{
    private const int Tile = 8;
    private readonly CardProgram program = new(gl, 0, "sheet.vert", "farthest.frag");
    private readonly uint buffer = gl.GenFramebuffer();
    private readonly uint noArrays = gl.GenVertexArray();
    private uint texture;
    private float[] farthest = [];
    private float[] widened = [];
    private float[] line = [];
    private int columns;
    private int rows;

    /// <summary>False until a picture has been remembered, and after <see cref="Forget"/>.</summary>
    public bool IsKnown { get; private set; }

    public void Forget() => IsKnown = false;

    /// <summary>Keeps how far one can see in each tile of the picture that was just drawn.</summary>
    public void Remember(SceneBuffer scene)
    {
        Fit((scene.Width + Tile - 1) / Tile, (scene.Height + Tile - 1) / Tile);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);
        gl.Viewport(0, 0, (uint)columns, (uint)rows);
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        gl.BindVertexArray(noArrays);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, scene.Depth);
        program.Use();
        program.Set("Depth", 0);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        fixed (float* to = farthest)
        {
            gl.ReadPixels(0, 0, (uint)columns, (uint)rows, PixelFormat.Red, PixelType.Float, to);
        }

        Widen();
        IsKnown = true;
    }

    /// <summary>True when something nearer covered every spot that stands for the part.</summary>
    public bool Hides(DrawnPart part, in Matrix4x4 worldToClip)
    {
        Matrix4x4 toClip = part.ToWorld * worldToClip;
        if (part.Card!.Spots.Length == 0)
        {
            return false;
        }

        foreach (Vector3 spot in part.Card.Spots)
        {
            Vector4 clip = Vector4.Transform(spot, toClip);
            if (clip.Z <= 0)
            {
                return false;
            }

            int x = (int)(((clip.X / clip.W) + 1) / 2 * columns);
            int y = (int)(((clip.Y / clip.W) + 1) / 2 * rows);
            if (x >= 0 && y >= 0 && x < columns && y < rows && clip.Z / clip.W <= widened[(y * columns) + x])
            {
                return false;
            }
        }

        return true;
    }

    public void Dispose()
    {
        program.Dispose();
        gl.DeleteFramebuffer(buffer);
        gl.DeleteTexture(texture);
    }

    /// <summary>Takes in the tiles around each one, since the scene moves on and spots lie apart.</summary>
    private void Widen()
    {
        for (int y = 0; y < rows; y++)
        {
            ReadOnlySpan<float> own = farthest.AsSpan(y * columns, columns);
            ReadOnlySpan<float> below = farthest.AsSpan(Math.Max(0, y - 1) * columns, columns);
            ReadOnlySpan<float> above = farthest.AsSpan(Math.Min(rows - 1, y + 1) * columns, columns);
            for (int x = 0; x < columns; x++)
            {
                line[x + 1] = MathF.Max(own[x], MathF.Max(below[x], above[x]));
            }

            for (int x = 0; x < columns; x++)
            {
                widened[(y * columns) + x] = MathF.Max(line[x], MathF.Max(line[x + 1], line[x + 2]));
            }
        }
    }

    private void Fit(int newColumns, int newRows)
    {
        if (newColumns == columns && newRows == rows)
        {
            return;
        }

        (columns, rows) = (newColumns, newRows);
        (farthest, widened, line) = (new float[columns * rows], new float[columns * rows], new float[columns + 2]);
        gl.DeleteTexture(texture);
        texture = SceneBuffer.MakeTexture(gl, columns, rows, InternalFormat.R32f, PixelFormat.Red, PixelType.Float);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
    }
}

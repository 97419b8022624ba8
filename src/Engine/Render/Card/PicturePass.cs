/*
 * Turns pictures into other pictures by drawing one triangle over the target: a scene buffer into
 * a kept picture, a picture through a material, or a stack of layers into one. Each way binds its
 * target first, sets the OpenGL state that it needs through Begin or Prepare, then chooses
 * blending and program, binds the source and draws three corners. Blending, viewport and program
 * stay as the last draw left them.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>Draws whole pictures: the finish of a camera's picture, and pictures that go through a material.</summary>
internal sealed class PicturePass(GL gl, Surfaces surfaces, CardTextures textures) : IDisposable
{
    /// <summary>
    /// Surface.Apply fills texture units from 0 upwards, so the live picture at 15 stays clear of a
    /// material's own textures while there are at most 15.
    /// </summary>
    private const int LiveUnit = 15;
    private const float Seams = 0.1f;
    private readonly CardProgram seams = new(gl, 0, "sheet.vert", "seams.frag");
    private readonly CardProgram plain = new(gl, 0, "sheet.vert", "plain.frag", "picture.glsl");
    private readonly CardProgram sameRows = new(gl, 0, "sheet.vert", "plain.frag", "picture.glsl", "SAME_ROWS");
    /// <summary>
    /// Holds no attributes, since these draws read no vertex data; a core profile still refuses to
    /// draw unless some vertex array is bound.
    /// </summary>
    private readonly uint noArrays = gl.GenVertexArray();

    /// <summary>
    /// Darkens seams and hollows in the scene's buffer and hands it over to the kept picture. Among see-through parts
    /// they are fainter, so that they don't cover what lies behind.
    /// </summary>
    public void Finish(KeptPicture into, SceneBuffer buffer, Camera camera, float seeThroughShare)
    {
        buffer.BeginCovered();
        // Not Begin, which would bind the kept picture and switch off the depth test that
        // BeginCovered has just set up.
        Prepare(into);
        gl.Enable(EnableCap.Blend);
        // Multiplies the colour already there by what the program gives, so white changes nothing,
        // and leaves alpha as it was.
        gl.BlendFuncSeparate(BlendingFactor.Zero, BlendingFactor.SrcColor, BlendingFactor.Zero, BlendingFactor.One);
        float radius = MathF.Max(2, 0.0045f * into.Height);
        float half = camera.IsOrthographic ? camera.HalfHeight : MathF.Tan(Angles.Radians(camera.FieldOfView) / 2);
        seams.Use();
        seams.Set("Depth", 0);
        seams.Set("Radius", radius);
        seams.Set("Strength", Seams * (1 - (0.65f * seeThroughShare)));
        // The third number is the radius in world units, for a perspective camera at distance 1:
        // with 60 degrees and 1080 rows, 2 * 0.577 * 4.86 / 1080 is about 0.0052.
        seams.Set("Range", new Vector4(camera.Near, camera.Far, 2 * half * radius / into.Height, camera.IsOrthographic ? 1 : 0));
        Bind(0, buffer.Depth);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        buffer.EndCovered();

        // The target must change before the buffer's colour is read, as that texture was being
        // drawn into until now.
        Begin(into);
        gl.Disable(EnableCap.Blend);
        plain.Use();
        plain.Set("Picture", 0);
        Bind(0, buffer.Colour);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>Draws a picture through a material into an area of an empty one.</summary>
    public void Through(KeptPicture into, uint picture, Material material, PixelArea area)
    {
        Begin(into);
        gl.ClearColor(0, 0, 0, 0);
        // Clears the whole picture, as a clear heeds the scissor test, which Begin switched off,
        // but not the viewport.
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Viewport(area.Left, area.Top, (uint)area.Width, (uint)area.Height);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Surface surface = surfaces.Get(material);
        surface.Program.Use();
        surface.Apply(gl, textures);
        surface.Program.Set("Picture", LiveUnit);
        Bind(LiveUnit, picture);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>Lays pictures of the same size over each other, the lowest first.</summary>
    public void Lay(KeptPicture into, IReadOnlyList<uint> layers)
    {
        Begin(into);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Enable(EnableCap.Blend);
        // Takes colours as already multiplied by their alpha: (0.5, 0, 0, 0.5) over (0, 0, 1, 1)
        // gives (0.5, 0, 0.5, 1).
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        sameRows.Use();
        sameRows.Set("Picture", 0);
        foreach (uint layer in layers)
        {
            Bind(0, layer);
            gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        }
    }

    public void Dispose()
    {
        seams.Dispose();
        plain.Dispose();
        sameRows.Dispose();
        gl.DeleteVertexArray(noArrays);
    }

    private void Begin(KeptPicture into)
    {
        into.Begin();
        Prepare(into);
        gl.Disable(EnableCap.DepthTest);
    }

    private void Prepare(KeptPicture size)
    {
        gl.Viewport(0, 0, (uint)size.Width, (uint)size.Height);
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(noArrays);
    }

    private void Bind(int unit, uint texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, texture);
    }
}

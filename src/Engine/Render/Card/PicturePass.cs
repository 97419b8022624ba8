using System.Numerics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>Draws whole pictures: the finish of a camera's picture, and pictures that go through a material.</summary>
internal sealed class PicturePass(GL gl, Surfaces surfaces, CardTextures textures) : IDisposable
{
    private const int LiveUnit = 15;
    private const float Seams = 0.1f;
    private readonly CardProgram finish = new(gl, 0, "sheet.vert", "finish.frag");
    private readonly uint noArrays = gl.GenVertexArray();

    /// <summary>
    /// Darkens seams and hollows on the way from the scene's buffer into the kept picture. Among see-through parts they
    /// are fainter, so that they don't cover what lies behind.
    /// </summary>
    public void Finish(KeptPicture into, SceneBuffer buffer, Camera camera, float seeThroughShare)
    {
        Begin(into);
        gl.Disable(EnableCap.Blend);
        finish.Use();
        finish.Set("Picture", 0);
        finish.Set("Depth", 1);
        Bind(1, buffer.Depth);
        Bind(0, buffer.Colour);
        float radius = MathF.Max(2, 0.0045f * into.Height);
        float half = camera.IsOrthographic ? camera.HalfHeight : MathF.Tan(Angles.Radians(camera.FieldOfView) / 2);
        finish.Set("Radius", radius);
        finish.Set("Strength", Seams * (1 - (0.65f * seeThroughShare)));
        finish.Set("Range", new Vector4(camera.Near, camera.Far, 2 * half * radius / into.Height, camera.IsOrthographic ? 1 : 0));
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>Draws a picture through a material, over what the target holds or onto nothing.</summary>
    public void Through(KeptPicture into, uint picture, Material material, bool keepTarget)
    {
        Begin(into);
        if (!keepTarget)
        {
            gl.ClearColor(0, 0, 0, 0);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }

        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Surface surface = surfaces.Get(material);
        surface.Program.Use();
        surface.Apply(gl, textures);
        surface.Program.Set("Picture", LiveUnit);
        Bind(LiveUnit, picture);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public void Dispose()
    {
        finish.Dispose();
        gl.DeleteVertexArray(noArrays);
    }

    private void Begin(KeptPicture into)
    {
        into.Begin();
        gl.Viewport(0, 0, (uint)into.Width, (uint)into.Height);
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(noArrays);
    }

    private void Bind(int unit, uint texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, texture);
    }
}

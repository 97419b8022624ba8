/*
 * Draws a list of parts with one program and one matrix and call per part, as the yardstick the
 * real renderer's frame time is divided by. Draw binds the window's own framebuffer, clears it,
 * and sets the state and uniforms that the parts share once before the loop. It uploads no meshes,
 * so each part must already have a mesh with a Card.
 */
using System.Numerics;
using Kelto.Engine;
using Silk.NET.OpenGL;

namespace Kelto.Bench;

/// <summary>The shortest way to draw the same parts: one program, one matrix and one call for each, nothing else.</summary>
internal sealed unsafe class BareLoop
{
    private readonly GL gl;
    private readonly CardProgram program;

    public BareLoop(GL gl)
    {
        this.gl = gl;
        program = new CardProgram(gl, 0, "part.vert", "standard.frag", "light.glsl", "FIBRES");
    }

    public void Draw(Camera camera, IReadOnlyList<MeshRenderer> parts)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, (uint)camera.World.Screen.Width, (uint)camera.World.Screen.Height);
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.Disable(EnableCap.Blend);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        program.Use();
        program.Set("WorldToClip", PartPass.ToCardDepth(camera.View * camera.Projection));
        program.Set("_Color", Vector4.One);
        program.Set("_TendonColor", Vector4.One);
        program.Set("LightColour", Vector3.One);
        program.Set("Key", Vector3.UnitZ);
        program.Set("ToEye", Vector3.UnitZ);
        foreach (MeshRenderer part in parts)
        {
            CardMesh card = part.Drawn!.Card!;
            Matrix4x4 m = part.Place.ToWorldMatrix;
            // The three columns of the matrix go up as three Vector4. The fourth column is left
            // out, since for a placement it is 0, 0, 0, 1.
            var rows = new Rows(
                new Vector4(m.M11, m.M21, m.M31, m.M41), new Vector4(m.M12, m.M22, m.M32, m.M42), new Vector4(m.M13, m.M23, m.M33, m.M43));
            gl.BindVertexArray(card.Page.Arrays);
            gl.Uniform4(program.Part, 3, (float*)&rows);
            // The offset counts bytes, four to an index: FirstIndex 300 starts at byte 1,200.
            // FirstCorner is added to each index read.
            gl.DrawElementsBaseVertex(
                PrimitiveType.Triangles, (uint)card.IndexCount, DrawElementsType.UnsignedInt, (void*)(card.FirstIndex * 4L), card.FirstCorner);
        }
    }
}

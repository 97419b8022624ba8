/*
 * Draws rims by drawing the whole mesh of each outlined part with the winding opposite to
 * PartPass's, so that culling leaves the far side. Draw sets the shared values once, then the
 * colour, placement and arrays for each part. It turns blending and culling on and leaves them so,
 * and takes the depth test, blend function and culled face as they stand.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>Draws a rim around each part that has an outline.</summary>
internal sealed unsafe class OutlinePass(GL gl) : IDisposable
{
    private const float Pixels = 3;
    private readonly CardProgram program = new(gl, 0, "outline.vert", "outline.frag");

    public void Draw(Camera camera, IReadOnlyList<MeshRenderer> renderers)
    {
        Vector4 area = camera.PixelRectangle;
        program.Use();
        program.Set("WorldToClip", PartPass.ToCardDepth(camera.View * camera.Projection));
        // Clip space is 2 wide, so 3 pixels in a view 600 wide make 0.01.
        program.Set("Rim", new Vector2(2 * Pixels / area.Z, 2 * Pixels / area.W));
        gl.Enable(EnableCap.Blend);
        gl.Enable(EnableCap.CullFace);
        foreach (MeshRenderer renderer in renderers)
        {
            DrawnPart part = renderer.Drawn!;
            if (part.Rim.A > 0 && part.Card is { } card && (camera.LayerMask & (1 << part.Layer)) != 0)
            {
                // Only the far side of the blown-up part is drawn, so the part itself stays clear.
                gl.FrontFace(part.IsMirrored ? FrontFaceDirection.CW : FrontFaceDirection.Ccw);
                program.Set("Rimmed", part.Rim.AsVector);
                Rows rows = part.Placement;
                gl.Uniform4(program.Part, 3, (float*)&rows);
                gl.BindVertexArray(card.Page.Arrays);
                // The start is given in bytes, 4 for each index.
                gl.DrawElementsBaseVertex(
                    PrimitiveType.Triangles, (uint)card.IndexCount, DrawElementsType.UnsignedInt, (void*)(card.FirstIndex * 4L), card.FirstCorner);
            }
        }
    }

    public void Dispose() => program.Dispose();
}

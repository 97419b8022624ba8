using System.Numerics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>Draws the parts that one camera sees: solid ones from the front to the back, then see-through ones from the back.</summary>
internal sealed unsafe class PartPass(GL gl, CardTextures textures)
{
    private const int FirstSeeThroughQueue = 2500;

    /// <summary>Depth is less sure on slopes.</summary>
    private const float SlopeShare = 0.01f;

    /// <summary>Pixels by which coarser forms of a part may miss its true one.</summary>
    private const float Tolerance = 0.7f;

    /// <summary>The same for see-through parts in moving pictures: all of them show, and there is no seam that could open.</summary>
    private const float MovingSeeThroughTolerance = 5;

    private ulong[] keys = new ulong[4096];
    private (DrawnPart Part, int Surface, float MayMiss)[] items = new (DrawnPart, int, float)[4096];
    private int count;
    private long view;
    private CardProgram? program;
    private Surface? surface;
    private uint arrays;
    private bool isMirrored;
    private bool isTwoSided;
    private float yields;

    /// <summary>Draws only triangles that can be seen; none draws all.</summary>
    public VisibleTriangles? Visible { get; set; }

    /// <summary>Which share of the parts that the last call drew can be seen through.</summary>
    public float SeeThroughShare { get; private set; }

    public void Draw(Camera camera, IReadOnlyList<MeshRenderer> renderers, Lighting light)
    {
        Matrix4x4 toClip = camera.View * camera.Projection;
        Collect(camera, renderers, toClip);
        Array.Sort(keys, items, 0, count);
        view++;
        Prepare();
        Visible?.Find(items.AsSpan(0, count), camera, toClip);
        foreach ((DrawnPart part, _, _) in items.AsSpan(0, count))
        {
            part.WasSeen = false;
        }

        toClip = ToCardDepth(toClip);
        for (int i = 0; i < count; i++)
        {
            (DrawnPart part, int at, float mayMiss) = items[i];
            CardMesh card = part.Card!;
            (uint from, int start, int length) = (card.Page.Arrays, 0, 0);
            if (Visible is null)
            {
                (start, length) = part.Piece(at, mayMiss);
                start += card.FirstIndex;
            }
            else
            {
                from = card.Page.ArraysWith(Visible.Indices);
                (start, length) = Visible[i];
            }

            part.WasSeen |= length > 0;
            if (length > 0)
            {
                Surface next = part.Surfaces[at]!;
                Use(next, toClip, camera, light);
                UseSides(part, next);
                UseYields(part.Yields);
                UseArrays(from);
                Place(part, camera);
                DrawTriangles(card, start, length, next.IsSeeThrough);
            }
        }

        UseYields(0);
        gl.DepthMask(true);
        gl.ColorMask(true, true, true, true);
        Array.Clear(items, 0, count); // lets go of what the scene drops
    }

    /// <summary>Which share of the depth a metre takes where a part lies; it shrinks with the distance in a view that has a vanishing point.</summary>
    public static float DepthOfMetre(Camera camera, DrawnPart part)
    {
        float distance = MathF.Max(camera.Near, Vector3.Dot(part.Box.Centre - camera.Place.Position, camera.Place.Forward));
        return (camera.IsOrthographic ? 1 : camera.Near * camera.Far / (distance * distance)) / (camera.Far - camera.Near);
    }

    /// <summary>The card wants depth from -1 to 1.</summary>
    public static Matrix4x4 ToCardDepth(Matrix4x4 m)
    {
        m.M13 = (2 * m.M13) - m.M14;
        m.M23 = (2 * m.M23) - m.M24;
        m.M33 = (2 * m.M33) - m.M34;
        m.M43 = (2 * m.M43) - m.M44;
        return m;
    }

    private void Prepare()
    {
        program = null;
        surface = null;
        arrays = 0;
        isMirrored = isTwoSided = false;
        yields = 0;
        gl.Enable(EnableCap.DepthTest);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.Enable(EnableCap.CullFace);
        gl.CullFace(TriangleFace.Back);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.Disable(EnableCap.Blend);
        gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    private void Collect(Camera camera, IReadOnlyList<MeshRenderer> renderers, in Matrix4x4 toClip)
    {
        var frustum = new Frustum(toClip);
        float half = camera.IsOrthographic ? camera.HalfHeight : MathF.Tan(Angles.Radians(camera.FieldOfView) / 2);
        float pixelPerDistance = 2 * half / MathF.Max(1, camera.PixelRectangle.W);
        int seeThrough = 0;
        count = 0;
        Vector3 eye = camera.Place.Position;
        Vector3 forward = camera.Place.Forward;
        Vector3 across = Vector3.Abs(forward);
        for (int i = 0; i < renderers.Count; i++)
        {
            DrawnPart part = renderers[i].Drawn!;
            if ((camera.LayerMask & (1 << part.Layer)) == 0 || part.Card is null)
            {
                continue;
            }

            if (!frustum.Touches(part.Box))
            {
                part.WasSeen = false;
                continue;
            }

            float nearest = Vector3.Dot(part.Box.Centre - eye, forward) - (Vector3.Dot(part.Box.Size, across) / 2);
            float pixel = pixelPerDistance * (camera.IsOrthographic ? 1 : MathF.Max(nearest, camera.Near));
            for (int at = 0; at < part.Surfaces.Length; at++)
            {
                if (part.Surfaces[at] is { IsClear: false } look)
                {
                    seeThrough += look.IsSeeThrough ? 1 : 0;
                    float tolerance = Visible is not null && look.IsSeeThrough ? MovingSeeThroughTolerance : Tolerance;
                    Add((part, at, tolerance * pixel), Key(look, nearest));
                }
            }
        }

        SeeThroughShare = count == 0 ? 0 : (float)seeThrough / count;
    }

    /// <summary>Queue first; then solid parts by program, distance and material, see-through ones by distance alone.</summary>
    private static ulong Key(Surface look, float nearest)
    {
        // Positive floats sort like their bits.
        uint distance = BitConverter.SingleToUInt32Bits(MathF.Max(nearest, 0));
        ulong queue = (ulong)Math.Clamp(look.Queue, 0, 0xFFFF) << 48;
        return look.Queue >= FirstSeeThroughQueue
            ? queue | ((ulong)~distance << 16)
            : queue | ((ulong)(look.Program.Number & 0xFF) << 40) | ((ulong)(distance >> 16) << 24) | (uint)(look.Number & 0xFFFFFF);
    }

    private void Add((DrawnPart Part, int Surface, float MayMiss) item, ulong key)
    {
        if (count == keys.Length)
        {
            Array.Resize(ref keys, count * 2);
            Array.Resize(ref items, count * 2);
        }

        keys[count] = key;
        items[count++] = item;
    }

    private void Use(Surface next, in Matrix4x4 toClip, Camera camera, Lighting light)
    {
        if (next == surface)
        {
            return;
        }

        if (next.Program != program)
        {
            program = next.Program;
            program.Use();
            if (program.View != view)
            {
                program.View = view;
                program.Set("WorldToClip", toClip);
                light.Apply(program, camera);
            }
        }

        if (surface is null || next.IsSeeThrough != surface.IsSeeThrough)
        {
            Switch(EnableCap.Blend, next.IsSeeThrough);
        }

        surface = next;
        next.Apply(gl, textures);
    }

    private void UseSides(DrawnPart part, Surface look)
    {
        if (part.IsMirrored != isMirrored)
        {
            isMirrored = part.IsMirrored;
            gl.FrontFace(isMirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        }

        if (look.IsTwoSided != isTwoSided)
        {
            isTwoSided = look.IsTwoSided;
            Switch(EnableCap.CullFace, !isTwoSided);
        }
    }

    private void UseYields(float next)
    {
        if (next != yields)
        {
            yields = next;
            Switch(EnableCap.PolygonOffsetFill, yields != 0);
            gl.PolygonOffset(yields * SlopeShare, yields);
        }
    }

    private void UseArrays(uint next)
    {
        if (next != arrays)
        {
            arrays = next;
            gl.BindVertexArray(arrays);
        }
    }

    /// <summary>Where the processor draws, it compiles anew for each other offset of a polygon; so the shader moves what lies behind.</summary>
    private void Place(DrawnPart part, Camera camera)
    {
        (Rows Rows, Vector4 Depth) place = (part.Placement, new Vector4(part.Behind > 0 ? 2 * part.Behind * DepthOfMetre(camera, part) : 0));
        gl.Uniform4(program!.Part, 4, (float*)&place);
    }

    private void DrawTriangles(CardMesh card, int start, int length, bool isSeeThrough)
    {
        if (isSeeThrough)
        {
            // Depth first: of each see-through part only the surface nearest to the eye shows.
            gl.ColorMask(false, false, false, false);
            DrawTriangles(card, start, length);
            gl.ColorMask(true, true, true, true);
        }

        DrawTriangles(card, start, length);
    }

    private void DrawTriangles(CardMesh card, int start, int length) => gl.DrawElementsBaseVertex(
        PrimitiveType.Triangles, (uint)length, DrawElementsType.UnsignedInt, (void*)(start * 4L), card.FirstCorner);

    private void Switch(EnableCap what, bool isOn)
    {
        if (isOn)
        {
            gl.Enable(what);
        }
        else
        {
            gl.Disable(what);
        }
    }
}

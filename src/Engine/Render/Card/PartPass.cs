using System.Numerics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>Draws the parts that one camera sees: solid ones from the front to the back, then see-through ones from the back.</summary>
internal sealed unsafe class PartPass(GL gl, CardTextures textures)
{
    private const int FirstSeeThroughQueue = 2500;

    /// <summary>Depth is less sure on slopes.</summary>
    private const float SlopeShare = 0.01f;

    /// <summary>The steps of depth that <see cref="SceneBuffer"/> tells apart.</summary>
    private const float DepthSteps = 1 << 24;

    private ulong[] keys = new ulong[4096];
    private (DrawnPart Part, int Surface, float Nearest)[] items = new (DrawnPart, int, float)[4096];
    private int count;
    private long view;
    private CardProgram? program;
    private Surface? surface;
    private CardMeshPage? page;
    private bool isMirrored;
    private bool isTwoSided;
    private (float Yields, float Behind) depth;

    /// <summary>Pixels by which coarser forms of a part may miss its true one.</summary>
    public float Tolerance { get; set; } = 0.7f;

    /// <summary>Leaves out parts that others cover; none draws all.</summary>
    public HiddenParts? Hidden { get; set; }

    /// <summary>Which share of the parts that the last call drew can be seen through.</summary>
    public float SeeThroughShare { get; private set; }

    public void Draw(Camera camera, IReadOnlyList<MeshRenderer> renderers, Lighting light)
    {
        Matrix4x4 toClip = camera.View * camera.Projection;
        Collect(camera, renderers, toClip);
        Array.Sort(keys, items, 0, count);
        view++;
        Prepare();
        toClip = ToCardDepth(toClip);
        float half = camera.IsOrthographic ? camera.HalfHeight : MathF.Tan(Angles.Radians(camera.FieldOfView) / 2);
        float missPerDistance = Tolerance * 2 * half / MathF.Max(1, camera.PixelRectangle.W);
        for (int i = 0; i < count; i++)
        {
            (DrawnPart part, int at, float nearest) = items[i];
            Surface next = part.Surfaces[at]!;
            Use(next, toClip, camera, light);
            UseSides(part, next);
            UseDepth(part.Yields, part.Behind > 0 ? StepsBehind(camera, part) : 0);
            DrawPart(part, at, next.IsSeeThrough, missPerDistance * (camera.IsOrthographic ? 1 : MathF.Max(nearest, camera.Near)));
        }

        UseDepth(0, 0);
        gl.DepthMask(true);
        gl.ColorMask(true, true, true, true);
        Array.Clear(items, 0, count); // lets go of what the scene drops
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
        page = null;
        isMirrored = isTwoSided = false;
        depth = default;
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

            part.WasSeen = frustum.Touches(part.Box) && Hidden?.Hides(part, toClip) != true;
            if (!part.WasSeen)
            {
                continue;
            }

            float nearest = Vector3.Dot(part.Box.Centre - eye, forward) - (Vector3.Dot(part.Box.Size, across) / 2);
            for (int at = 0; at < part.Surfaces.Length; at++)
            {
                if (part.Surfaces[at] is { IsClear: false } look)
                {
                    seeThrough += look.IsSeeThrough ? 1 : 0;
                    Add((part, at, nearest), Key(look, nearest));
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

    private void Add((DrawnPart Part, int Surface, float Nearest) item, ulong key)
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

    /// <summary>Metres in steps of depth, which grow with the distance in a view that has a vanishing point.</summary>
    private static float StepsBehind(Camera camera, DrawnPart part)
    {
        float distance = MathF.Max(camera.Near, Vector3.Dot(part.Box.Centre - camera.Place.Position, camera.Place.Forward));
        float share = camera.IsOrthographic ? 1 : camera.Near * camera.Far / (distance * distance);
        return part.Behind * share / (camera.Far - camera.Near) * DepthSteps;
    }

    private void UseDepth(float yields, float behind)
    {
        if ((yields, behind) != depth)
        {
            depth = (yields, behind);
            Switch(EnableCap.PolygonOffsetFill, depth != default);
            gl.PolygonOffset(yields * SlopeShare, yields + behind);
        }
    }

    private void DrawPart(DrawnPart part, int at, bool isSeeThrough, float mayMiss)
    {
        CardMesh card = part.Card!;
        if (card.Page != page)
        {
            page = card.Page;
            gl.BindVertexArray(page.Arrays);
        }

        Rows rows = part.Placement;
        gl.Uniform4(program!.Part, 3, (float*)&rows);
        (int start, int length) = part.Piece(at, mayMiss);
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
        PrimitiveType.Triangles, (uint)length, DrawElementsType.UnsignedInt, (void*)((card.FirstIndex + start) * 4L), card.FirstCorner);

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

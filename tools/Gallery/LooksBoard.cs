/*
 * Builds one board object and fills it with sample parts for comparing materials by eye. Make
 * sends nearly everything through Add, which takes a part's grid cell from the number of children
 * the board already has, so the order of the calls is the layout. The small material helpers each
 * return one look, and several of them share the mask texture from Regions. The arm and the stroke
 * come last and stand outside the grid at heights of their own. The second camera and the stroke
 * have no parent and are placed from the board's position at that moment, so they don't follow if
 * the board moves later.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Gallery;

/// <summary>Every look of a part side by side, a stroke, an outline, a bending arm, and a second camera's picture.</summary>
public static class LooksBoard
{
    /// <summary>
    /// Add uses this both to wrap the rows and to centre them. The five muscles fill the first row
    /// exactly.
    /// </summary>
    private const int Columns = 5;

    public static SceneObject Make(SceneObject holder)
    {
        var board = new SceneObject("Looks", holder);
        // The parts share these two meshes and the mask, so changing one of them later changes
        // each part that uses it.
        Mesh muscle = Shapes.Spindle(48, 48);
        Mesh ball = RoundShape.Ball();
        Texture mask = Regions();
        Add(board, muscle, "muscle", BigBody.Flesh("#AE4C40"));
        Add(board, muscle, "chosen", Chosen(1));
        Add(board, muscle, "translucent", Glass(BigBody.Flesh("#AE4C40"), 0.35f));
        Add(board, muscle, "chosen and translucent", Chosen(0.35f));
        Add(board, muscle, "red tint", Plain(new Colour(0.8f, 0, 0)));
        foreach (string dye in new[] { "#FF8412", "#03C360", "#7B5BD6", "#E7C24A", "#2AA7A1", "#D64B8A" })
        {
            Add(board, ball, "dye " + dye, Plain(Colour.Parse(dye)));
        }

        Add(board, ball, "bone", Plain(Colour.Parse("#E9DDC2")));
        Add(board, ball, "cut-out", Textured("Standard", mask, ("_Mode", 1)));
        Add(board, ball, "skin regions", SkinRegions(mask));
        // Two materials go to one renderer here: the plain skin colour first, then the half-clear
        // mask.
        Add(board, ball, "masked overlay", Plain(Colour.Parse("#E2B393")), Hint(mask));
        Add(board, ball, "figure at work", AtWork(mask));
        Add(board, ball, "cut face", Textured("Custom/TestShader10", mask));
        // Added without a material, which is set just below. The plane becomes a child of this
        // part and not of the board, so it takes up no cell.
        MeshRenderer clipped = Add(board, ball, "clipped");
        clipped.Material = Plain(Colour.Parse("#A63A36"));
        clipped.Material.SetFloat("_Cull", 0);
        SwingingPlane.Add(clipped);
        Add(board, ball, "missing shader", new Material("no such shader"));
        Add(board, ball, "outlined", Plain(Colour.Parse("#E9DDC2"))).Object.Add<Outline>().Colour = Colour.FromBytes(255, 235, 4);
        // SecondCamera runs before Add counts the children. Its holder isn't a child of the board,
        // so the plate still gets cell 20, the first of the fifth row.
        Add(board, Plate(), "second camera", SecondCamera(board));
        AddArm(board);
        AddStroke(board);
        return board;
    }

    /// <summary>
    /// Puts a part in the next free cell, gives it mesh, materials and collider, and returns its
    /// renderer for further changes.
    /// </summary>
    private static MeshRenderer Add(SceneObject board, Mesh mesh, string name, params Material[] materials)
    {
        // Read before the new part joins the board, so the first part gets 0.
        int number = board.Children.Count;
        var part = new SceneObject(name, board);
        // The factor applies to the whole vector. Number 6 is column 1, row 1: (2 - 1, 2 - 1, 0) *
        // 0.24 gives (0.24, 0.24, 0). Column 0 lies at x = 0.48, and x falls from there.
        part.Place.LocalPosition = new Vector3(((Columns - 1) / 2f) - (number % Columns), 2 - (number / Columns), 0) * 0.24f;
        part.Place.LocalScale = mesh.Name == "Spindle" ? new Vector3(0.07f, 0.2f, 0.07f) : new Vector3(0.18f);
        // A spindle runs from y = 0 to 1 and is scaled to a height of 0.2, so half of that is
        // taken off to centre it in its cell.
        part.Place.LocalPosition -= mesh.Name == "Spindle" ? new Vector3(0, 0.1f, 0) : Vector3.Zero;
        part.Add<MeshHolder>().Mesh = mesh;
        MeshRenderer renderer = part.Add<MeshRenderer>();
        renderer.Materials = materials;
        part.Add<MeshCollider>();
        return renderer;
    }

    private static Material Plain(Colour colour) => new("Standard") { Colour = colour };

    /// <summary>
    /// Alters the material it is given and returns that same one, so a material shared with another
    /// part would turn translucent there too. The colour keeps its red, green and blue.
    /// </summary>
    private static Material Glass(Material material, float alpha)
    {
        material.SetFloat("_Mode", 3);
        material.Colour = material.Colour with { A = alpha };
        return material;
    }

    /// <summary>
    /// An alpha of 1 skips Glass and leaves the mode as Flesh set it; anything below 1 makes the
    /// material translucent.
    /// </summary>
    private static Material Chosen(float alpha)
    {
        Material chosen = BigBody.Flesh("#0094E5");
        chosen.SetColour("_TendonColor", Colour.Parse("#8FD0F5"));
        return alpha < 1 ? Glass(chosen, alpha) : chosen;
    }

    /// <summary>
    /// Values are set by name after the texture; with none given, the shader's floats stay
    /// untouched.
    /// </summary>
    private static Material Textured(string shader, Texture texture, params (string Name, float Value)[] values)
    {
        var material = new Material(shader) { MainTexture = texture };
        foreach ((string name, float value) in values)
        {
            material.SetFloat(name, value);
        }

        return material;
    }

    private static Material SkinRegions(Texture mask)
    {
        var skin = new Material("MyShader/SignSelect");
        skin.SetTexture("_MaskTex", mask);
        // The same bytes as one of the four colours in Regions. Change both together, or the mask
        // has no region in the chosen colour.
        skin.SetColour("_ChooseColor", Colour.FromBytes(120, 40, 200));
        return skin;
    }

    private static Material Hint(Texture mask)
    {
        Material hint = Textured("Kelto/Mask", mask);
        hint.Colour = Colour.FromBytes(239, 153, 15, 200);
        return hint;
    }

    private static Material AtWork(Texture mask)
    {
        var figure = new Material("Kelto/renwu") { Colour = Colour.Parse("#E2B393") };
        figure.SetTexture("_mask_1", mask);
        // Only the first mask holds the regions. Slots 2 to 10 each get a texture of one opaque
        // black pixel, so none is left unset.
        for (int i = 2; i <= 10; i++)
        {
            figure.SetTexture($"_mask_{i}", new Texture(1, 1, [0, 0, 0, 255]));
        }

        figure.SetFloat("_BlendAmount", 1);
        return figure;
    }

    /// <summary>A square that faces the viewer.</summary>
    private static Mesh Plate() => new()
    {
        Positions = [new(-0.5f, -0.5f, 0), new(0.5f, -0.5f, 0), new(0.5f, 0.5f, 0), new(-0.5f, 0.5f, 0)],
        Uvs = [new(1, 0), new(0, 0), new(0, 1), new(1, 1)],
        Triangles = [0, 1, 2, 0, 2, 3],
    };

    /// <summary>Looks at the first muscle from the side.</summary>
    private static Material SecondCamera(SceneObject board)
    {
        var holder = new SceneObject("Second camera");
        // (0.48, 0.48) is the centre of cell 0, where the first muscle stands. The camera is 1.2
        // away from it along z and looks straight back. These are world offsets, so they fit a
        // board that is neither turned nor scaled.
        holder.Place.Position = board.Place.Position + new Vector3(0.48f, 0.48f, 1.2f);
        holder.Place.LookAt(board.Place.Position + new Vector3(0.48f, 0.48f, 0));
        Camera camera = holder.Add<Camera>();
        camera.Ground = Colour.Parse("#CBE8FA");
        camera.Target = new RenderTexture(256, 256);
        // The camera's target is itself the plate's texture, so the plate shows what the camera
        // draws.
        return new Material("Standard") { MainTexture = camera.Target };
    }

    private static void AddArm(SceneObject board)
    {
        // Make returns something within the arm; its parent is what must be moved and scaled for
        // the whole arm to follow.
        SceneObject arm = BendingArm.Make(board, BigBody.Flesh("#AE4C40")).Object.Parent!;
        arm.Place.LocalPosition = new Vector3(0, -0.64f, 0);
        arm.Place.LocalScale = new Vector3(0.3f);
    }

    private static void AddStroke(SceneObject board)
    {
        Line line = new SceneObject("Stroke").Add<Line>();
        line.StartColour = Colour.Parse("#FF8412");
        line.EndColour = Colour.Parse("#0094E5");
        line.WidthMultiplier = 0.01f;
        // Sixty points from x = 0.55 down to 0.55 - 59 * 0.0186, about -0.547, so the stroke spans
        // the grid. It waves by 0.02 around y = 0.64, above the top row at 0.48.
        line.SetPoints(Enumerable.Range(0, 60).Select(
            i => board.Place.Position + new Vector3(0.55f - (i * 0.0186f), 0.64f + (0.02f * MathF.Sin(i * 0.4f)), 0)));
    }

    /// <summary>Flat regions, each in a colour of its own; one is clear.</summary>
    private static Texture Regions()
    {
        const int size = 64;
        byte[] pixels = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            // Stripes are 8 pixels wide and bands 16 high, both alternating. Pixel 1034 is x = 10,
            // y = 16: 10 / 8 = 1 and 16 / 16 = 1 are both odd, so it gets the dark colour.
            bool isRight = i % size / 8 % 2 == 0;
            bool isTop = i / size / 16 % 2 == 0;
            Colour colour = (isRight, isTop) switch
            {
                (true, true) => Colour.FromBytes(120, 40, 200),
                (true, false) => Colour.Clear,
                (false, true) => Colour.FromBytes(240, 200, 160),
                _ => Colour.FromBytes(20, 20, 20),
            };
            // Each pixel owns four bytes, so the packed colour must be exactly that long or it
            // would run into the next one.
            BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), colour.Packed);
        }

        // Smoothing would blend neighbouring regions into colours that are none of the four.
        return new Texture(size, size, pixels) { IsSmooth = false, Wrap = TextureWrap.Repeat };
    }
}

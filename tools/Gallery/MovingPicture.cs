using System.Numerics;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Gallery;

/// <summary>
/// The installed body before a camera, turning or in a movement. Tells how much the picture that shows meanwhile differs
/// from the fine one of the same moment: by part, not by colour.
/// </summary>
public sealed class MovingPicture
{
    private const float Turn = 3;
    private const float FrameSeconds = 0.2f; // as on a busy machine: what lags behind is far off
    private const int FramesBetween = 5;

    /// <summary>Parts whose colours can be told apart: the brightest channel names the group, the others count within it.</summary>
    private const int Shades = 24;
    private const float Brightest = 0.75f;

    private static readonly string[] atRest = ["GG", "JR", "rendai"];
    private static readonly string[] inMotion = ["Am_guge", "Am_JR"];
    private readonly World world;
    private readonly Renderer renderer;
    private readonly SceneObject body = new("Body");
    private readonly MeshRenderer[] parts;
    private readonly Material?[][] looks;

    /// <param name="world">A world without any other model.</param>
    /// <param name="renderer">Draws it.</param>
    /// <param name="movement">The template of the movement that plays; none turns the body.</param>
    public MovingPicture(World world, Renderer renderer, string? movement = null)
    {
        (this.world, this.renderer) = (world, renderer);
        new SceneObject("Main Camera") { Tag = "MainCamera" }.Add<Camera>();
        SceneObject[] figures = [.. (movement is null ? atRest : inMotion).Select(key => LoadedTemplate.Make(world, key))];
        foreach (SceneObject figure in figures)
        {
            figure.SetParent(body);
        }

        body.Place.Position = new Vector3(0, -0.9f, 4.5f);
        body.Place.LocalEuler = new Vector3(0, 180, 0);
        if (movement is not null)
        {
            Play(movement, figures);
        }

        parts = [.. body.AllBelow<MeshRenderer>().Where(part => part.IsOn)];
        looks = [.. parts.Select(part => part.Materials)];
    }

    /// <summary>Goes on by one frame and draws it.</summary>
    public void Draw()
    {
        body.Place.Turn(Vector3.UnitY, Turn);
        world.Frame.Run(FrameSeconds);
        renderer.Draw();
    }

    /// <summary>The share of the body's pixels that show another part, or none, in the moving picture; the worst of some moments.</summary>
    public double Difference(int moments)
    {
        ColourParts();
        renderer.SmoothsEdges = false;
        double worst = 0;
        for (int i = 0; i < moments; i++)
        {
            for (int frame = 0; frame < FramesBetween; frame++)
            {
                Draw();
            }

            using Texture moving = renderer.ReadWindow(asSeen: true);
            using Texture fine = renderer.ReadWindow();
            worst = Math.Max(worst, Compare(moving.Pixels!, fine.Pixels!));
        }

        renderer.SmoothsEdges = true;
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i].Materials = looks[i];
        }

        return worst;
    }

    private static double Compare(byte[] moving, byte[] fine)
    {
        (int size, int wrong) = (0, 0);
        for (int i = 0; i < fine.Length; i += 4)
        {
            (int seen, int shown) = (PartAt(moving, i), PartAt(fine, i));
            size += seen >= 0 || shown >= 0 ? 1 : 0;
            wrong += seen != shown ? 1 : 0;
        }

        return size == 0 ? 1 : (double)wrong / size;
    }

    /// <summary>Light changes how bright a colour is, but not what its channels are to each other.</summary>
    private static int PartAt(byte[] pixels, int at)
    {
        Vector3 colour = new(pixels[at], pixels[at + 1], pixels[at + 2]);
        float most = MathF.Max(colour.X, MathF.Max(colour.Y, colour.Z));
        if (most == 0)
        {
            return -1;
        }

        int group = most == colour.X ? 0 : most == colour.Y ? 1 : 2;
        float first = group == 0 ? colour.Y : colour.X;
        float second = group == 2 ? colour.Y : colour.Z;
        return (((group * Shades) + (int)(second / most * Shades)) * Shades) + (int)(first / most * Shades);
    }

    private static Material Look(int number)
    {
        float first = Brightest * ((number % Shades) + 0.5f) / Shades;
        float second = Brightest * ((number / Shades % Shades) + 0.5f) / Shades;
        Colour colour = (number / (Shades * Shades)) switch
        {
            0 => new Colour(Brightest, first, second),
            1 => new Colour(first, Brightest, second),
            _ => new Colour(first, second, Brightest),
        };

        // Flesh doesn't mix in the colours of its mesh.
        var look = new Material("Standard") { Colour = colour };
        look.SetColour("_TendonColor", colour);
        look.SetFloat("_Fibres", 1);
        look.SetFloat("_Glossiness", 0);
        return look;
    }

    private void ColourParts()
    {
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i].Materials = [Look(i)];
        }
    }

    private void Play(string movement, SceneObject[] figures)
    {
        foreach (SkinnedRenderer part in body.AllBelow<SkinnedRenderer>().ToArray())
        {
            // Parts that bend also have their surface at rest, for scenes that stand still.
            part.Object.Components.OfType<MeshRenderer>().First(renderer => renderer is not SkinnedRenderer).IsOn = false;
        }

        TimelinePlayer player = LoadedTemplate.Make(world, movement).Get<TimelinePlayer>()!;
        for (int track = 0; track < player.Outputs.Count; track++)
        {
            player.Bind(track, figures.ElementAtOrDefault(track));
        }

        player.Wrap = TimelineWrap.Loop;
        player.Play();
    }
}

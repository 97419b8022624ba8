using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// What is drawn on the paint map. The strokes lie in a space of their own; a camera turns them into one picture, which stands
/// on a plane before the model. So parts that are nearer cover it. That camera frames them as the model's camera frames the model:
/// in a window of another size they lie where they lay on the model.
/// </summary>
internal sealed class PaintBoard
{
    private const float Distance = 10;

    /// <summary>Seen by no other camera.</summary>
    private const string DrawingLayer = "UI";

    /// <summary>How near an eraser must come to a line, in pixels.</summary>
    private const float Reach = 20;

    private readonly SceneObject drawing;
    private readonly Camera eye;
    private readonly SceneObject plane;
    private readonly SceneObject veil;
    private RenderTexture picture = null!;

    public PaintBoard(BaseModelView view)
    {
        drawing = new SceneObject("PaintMapDrawing", view.Scene.SceneRoot) { Layer = Layers.Number(DrawingLayer) };
        var holder = new SceneObject("PaintMapCamera", drawing);
        holder.Place.Position = new Vector3(0, 0, -Distance);
        eye = holder.Add<Camera>();
        (eye.IsOrthographic, eye.HalfHeight, eye.Ground) = (true, World.Current.Screen.Height / 2f, Colour.Clear);
        eye.LayerMask = Layers.Mask(DrawingLayer);
        plane = PictureQuad.Make("PaintMap", view.ModelOperatorHandle!.newSceneObject, null);
        plane.Layer = view.ModelLayer;
        veil = PictureQuad.Make("Veil", drawing, null);
        veil.Get<MeshRenderer>()!.Material!.Colour = Colour.Parse("#0094E5") with { A = 0.25f };
        FitWindow();
    }

    public PaintSteps Steps { get; } = new();

    public Place Plane => plane.Place;

    public bool IsShown
    {
        get => plane.IsOn;
        set => plane.IsOn = drawing.IsOn = value;
    }

    /// <summary>While the depth is chosen, the board itself is seen.</summary>
    public bool IsVeiled
    {
        set => veil.IsOn = value;
    }

    /// <summary>Puts the plane across the whole window, so far before the camera.</summary>
    public void Stand(Camera camera, float distance)
    {
        FitWindow();
        eye.Framing = camera.Framing;
        (Vector3 low, Vector3 high) = (Inside(Vector2.Zero), Inside(Size));
        veil.Place.Position = (low + high) / 2;
        veil.Place.LocalScale = (high - low) with { Z = 1 };
        Vector3 from = camera.ToWorld(Vector2.Zero, distance);
        Vector3 to = camera.ToWorld(Size, distance);
        Vector3 across = Vector3.Transform(to - from, Quaternion.Inverse(camera.Place.Rotation));
        plane.Place.WorldValues = new PlaceValues((from + to) / 2, camera.Place.Rotation, new Vector3(across.X, across.Y, 1));
    }

    public void Destroy()
    {
        drawing.Destroy();
        plane.Destroy();
        picture.Dispose();
    }

    /// <summary>An empty figure; it counts as drawn once it is a step.</summary>
    public SceneObject Begin() => new("Figure", drawing) { Layer = drawing.Layer };

    /// <summary>Gives a figure its lines. They and their width are in pixels of the window of now, from the lower left.</summary>
    public void Draw(SceneObject figure, IReadOnlyList<Vector2[]> lines, Colour colour, float width)
    {
        for (int i = 0; i < lines.Count; i++)
        {
            Line line = (figure.Find($"{i}") ?? new SceneObject($"{i}", figure) { Layer = figure.Layer }).GetOrAdd<Line>();
            (line.StartColour, line.EndColour, line.StartWidth, line.EndWidth) = (colour, colour, width * Unit, width * Unit);
            line.SetPoints(lines[i].Select(Inside));
        }
    }

    /// <summary>Gives a figure a picture between two corners.</summary>
    public void Draw(SceneObject figure, Texture shown, Vector2 from, Vector2 to)
    {
        SceneObject quad = figure.Find("Picture") ?? PictureQuad.Make("Picture", figure, shown);
        quad.Place.Position = (Inside(from) + Inside(to)) / 2;
        quad.Place.LocalScale = (Inside(to) - Inside(from)) with { Z = 1 };
    }

    /// <summary>Takes away what lies under the eraser.</summary>
    public void Erase(Vector2 at)
    {
        Vector3 point = Inside(at);
        Steps.Do([.. Shown.Where(figure => Touches(figure, point))], areShown: false);
    }

    public void Clear() => Steps.Do([.. Shown], areShown: false);

    public bool HasAnything => Shown.Any();

    public Texture? ReadPicture() => picture.ReadPicture();

    private IEnumerable<SceneObject> Shown =>
        drawing.Children.Where(figure => figure.IsOn && figure != eye.Object && figure != veil);

    private Vector2 Size => new(picture.Width, picture.Height);

    /// <summary>How much of the drawing's space a pixel of the window covers now.</summary>
    private float Unit => Inside(Vector2.UnitX).X - Inside(Vector2.Zero).X;

    private Vector3 Inside(Vector2 pixel) => eye.ToWorld(pixel, Distance);

    private void FitWindow()
    {
        Kelto.Engine.Screen screen = World.Current.Screen;
        if (eye.Target is null || Size != new Vector2(screen.Width, screen.Height))
        {
            eye.Target?.Dispose();
            eye.Target = picture = new RenderTexture(screen.Width, screen.Height);
            plane.Get<MeshRenderer>()!.Material!.MainTexture = picture;
        }
    }

    private bool Touches(SceneObject figure, Vector3 point) =>
        figure.Children.Any(part => part.Get<Line>() is { } line
            ? Enumerable.Range(1, Math.Max(0, line.PointCount - 1))
                .Any(i => WayTo(point, line.GetPoint(i - 1), line.GetPoint(i)) < (Reach * Unit) + (line.StartWidth / 2))
            : HasInk(part, point));

    /// <summary>Whether a picture shows something near a point.</summary>
    private bool HasInk(SceneObject part, Vector3 point)
    {
        if (part.Get<MeshRenderer>()?.Material?.MainTexture is not { Pixels: { } pixels } picture)
        {
            return false;
        }

        for (float x = -Reach; x <= Reach; x += Reach / 4)
        {
            for (float y = -Reach; y <= Reach; y += Reach / 4)
            {
                Vector3 at = part.Place.ToLocal(point + (new Vector3(x, y, 0) * Unit));
                (int column, int row) = ((int)((at.X + 0.5f) * picture.Width), (int)((0.5f - at.Y) * picture.Height));
                if (column >= 0 && column < picture.Width && row >= 0 && row < picture.Height
                    && pixels[(((row * picture.Width) + column) * 4) + 3] > 0)
                {
                    return true;
                }
            }
        }

        return false;
    }

    private static float WayTo(Vector3 point, Vector3 from, Vector3 to)
    {
        Vector3 way = to - from;
        float along = Math.Clamp(Vector3.Dot(point - from, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
        return Vector3.Distance(point, from + (way * along));
    }
}

/*
 * Draws one posture of an exercise onto a canvas, with the room, furniture, cords and weight that
 * its JSON describes. DrawFilm, DrawLesson and DrawPicture choose colours, frame and view, and all
 * lead to Draw, which fits the view into the frame and paints from back to front. The room is
 * drawn once and then reused, so one stage must serve only one of these three methods and one
 * canvas size. Lengths are in the figure's own units: room heights count upwards from the floor,
 * while joints are relative to the hip with y pointing down.
 */
using System.Text.Json.Nodes;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>The quiet room in which an exercise is shown: wall, floor, furniture, bands and weights, and the figure.</summary>
public sealed class ExerciseStage(JsonNode film) : IDisposable
{
    /// <summary>
    /// The ground named by a film must be a key both here and in pictureRooms, since each exercise
    /// gets a film and a picture; an unknown name throws. The lesson entry is used by DrawLesson
    /// alone.
    /// </summary>
    private static readonly Dictionary<string, Room> filmRooms = new()
    {
        ["sky"] = new("#D9ECF8", "#BFDDF0", "#A9CEE4", "#C4E0F0"),
        ["sea"] = new("#E5F4F1", "#C7E6E1", "#B1D8D1", "#CBE7E2"),
        ["slate"] = new("#E4EBF1", "#C6D5E1", "#B4C6D5", "#CEDBE6"),
        ["deep"] = new("#4C9CCB", "#3283B3", "#27709E", "#3A86B2"),
        ["lesson"] = new("#2D7CAC", "#336C93", "#123D58", "#0A2030"),
    };

    /// <summary>
    /// Floor and Front are equal in each of these rooms, so the floor of a picture is one flat
    /// colour.
    /// </summary>
    private static readonly Dictionary<string, Room> pictureRooms = new()
    {
        ["sky"] = new("#CBE7F8", "#9FD1EF", "#B6DCF3", "#B6DCF3"),
        ["sea"] = new("#C4E7E2", "#97D0C8", "#B0DBD5", "#B0DBD5"),
        ["slate"] = new("#CFDCE7", "#A9C1D3", "#BED0DE", "#BED0DE"),
        ["deep"] = new("#3E93C6", "#1F6A9C", "#558EB4", "#558EB4"),
    };

    private static readonly string[] ends = ["hip", "knee", "ankle", "toe", "elbow", "hand", "far knee", "far ankle", "far toe", "far elbow", "far hand"];

    private readonly TrainingFigure figure = new(film["lit"]!.AsObject());
    /// <summary>
    /// Left, right, bottom and top of what must be visible, with the last two as heights above the
    /// floor.
    /// </summary>
    private readonly float[] view = [.. film["view"]!.AsArray().Select(edge => (float)edge!)];
    /// <summary>
    /// Each box is its left edge, the height of its underside, its width and its height. A film
    /// without boxes gives an empty list.
    /// </summary>
    private readonly float[][] boxes = [.. (film["boxes"]?.AsArray() ?? []).Select(box => box!.AsArray().Select(side => (float)side!).ToArray())];

    /// <summary>The empty room, which is the same in all pictures of a film.</summary>
    private SKImage? empty;

    public void Dispose() => empty?.Dispose();

    public void DrawFilm(SKCanvas canvas, SKSize size, (FigureJoints, SKPoint) posture) =>
        Draw(canvas, size, filmRooms[(string)film["ground"]!], new Frame(0.86f, 0.14f, 0.83f, RingLight: 46), view, posture);

    /// <summary>The figure stands higher, so that there is room for words and for the player's keys.</summary>
    public void DrawLesson(SKCanvas canvas, SKSize size, (FigureJoints, SKPoint) posture) =>
        Draw(canvas, size, filmRooms["lesson"], new Frame(0.9f, 0.1f, 0.6f, RingLight: 18), view, posture);

    public void DrawPicture(SKCanvas canvas, SKSize size, (FigureJoints, SKPoint) posture) =>
        Draw(canvas, size, pictureRooms[(string)film["ground"]!], new Frame(0.84f, 0.1f, 0.88f, RingLight: 0), Around(posture), posture);

    /// <summary>A picture shows one pose, which needs less room than the whole motion.</summary>
    private float[] Around((FigureJoints Joints, SKPoint Hip) posture)
    {
        // The top of the head is no joint, so it is taken as a point 11 units from the skull.
        SKPoint head = FigureJoints.Go(posture.Joints.Skull, posture.Joints.Pose.Head, 11);
        SKPoint[] outer = [head, .. ends.Select(name => posture.Joints[name])];
        // Adds 7 units at the sides and 3 above, but never reaches beyond the film's view. If the
        // view is -100 to 100 and the joints span -30 to 25 in the room, the result is -37 to 32.
        // The bottom stays, which keeps the floor where the view has it.
        return
        [
            MathF.Max(view[0], outer.Min(end => end.X) + posture.Hip.X - 7), MathF.Min(view[1], outer.Max(end => end.X) + posture.Hip.X + 7),
            view[2], MathF.Min(view[3], posture.Hip.Y - outer.Min(end => end.Y) + 3),
        ];
    }

    private void Draw(SKCanvas canvas, SKSize size, Room room, Frame frame, float[] view, (FigureJoints Joints, SKPoint Hip) posture)
    {
        float wide = view[1] - view[0];
        float high = view[3] - view[2];
        // The tighter direction decides. A film of 720 by 784 offers 619 by 541 pixels: a view of
        // 200 by 180 gets min(3.10, 3.01) = 3.01, and one of 200 by 60 gets 3.10.
        float scale = MathF.Min(size.Width * frame.Wide / wide, size.Height * (frame.Bottom - frame.Top) / high);
        float middle = size.Height * (frame.Top + frame.Bottom) / 2;
        // Lifts the floor when a low view leaves height unused. For the view of 200 by 60 it lies
        // at 380 + 93 + 63 = 536 instead of at the frame's bottom, 651.
        float lower = MathF.Min(size.Height * frame.Bottom, middle + (high * scale * 0.5f) + (size.Height * 0.08f));
        // A view that begins above the floor puts its own bottom edge on the frame's bottom, and
        // the floor moves below that, possibly off the canvas.
        float floor = view[2] > 0 ? (size.Height * frame.Bottom) + (view[2] * scale) : lower;
        // Only the first call draws the room; size, colours, floor and scale of later calls are
        // ignored here.
        empty ??= DrawRoom(size, room, floor, scale, frame.RingLight);
        canvas.DrawImage(empty, 0, 0, SKSamplingOptions.Default);

        // The canvas is used again for the next frame, so both saves need their restore, or the
        // shifts and scales would add up.
        canvas.Save();
        // Given in pixels, so it must come before Scale. Afterwards the origin is on the floor, x
        // = 0 is the room's zero, and heights are negative y.
        canvas.Translate((size.Width / 2) - ((view[0] + view[1]) / 2 * scale), floor);
        canvas.Scale(scale);
        DrawShadow(canvas, posture);
        foreach (float[] box in boxes)
        {
            DrawBox(canvas, box);
        }

        canvas.Save();
        // Moves the origin to the hip, which is what the joints are measured from. Cords and
        // weight are drawn last and so lie over the figure.
        canvas.Translate(posture.Hip.X, -posture.Hip.Y);
        figure.Draw(canvas, posture.Joints);
        DrawThings(canvas, posture);
        canvas.Restore();
        canvas.Restore();
    }

    private static SKImage DrawRoom(SKSize size, Room room, float floor, float scale, byte ringLight)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo((int)size.Width, (int)size.Height, SKColorType.Rgba8888));
        SKCanvas canvas = surface.Canvas;
        // The floor's far edge is 5 units above the line the figure stands on, so the feet are on
        // the floor and not at the foot of the wall.
        float edge = floor - (5 * scale);
        Shade(canvas, new SKRect(0, 0, size.Width, size.Height), room.Top, room.Low);
        if (ringLight > 0)
        {
            using var ring = new SKPaint { Color = SKColors.White.WithAlpha(ringLight), IsAntialias = true };
            var middle = new SKPoint(size.Width / 2, MathF.Min(floor - (size.Width * 0.35f), size.Height * 0.5f));
            // The two discs overlap, so the inner one looks brighter than the ring around it.
            canvas.DrawCircle(middle, size.Width * 0.5f, ring);
            canvas.DrawCircle(middle, size.Width * 0.34f, ring);
        }

        // With the floor below the canvas there is only wall.
        if (edge < size.Height)
        {
            Shade(canvas, new SKRect(0, edge, size.Width, size.Height), room.Floor, room.Front);
        }

        return surface.Snapshot();
    }

    private static void Shade(SKCanvas canvas, SKRect area, string above, string below)
    {
        using SKShader shader = SKShader.CreateLinearGradient(
            new SKPoint(0, area.Top), new SKPoint(0, area.Bottom), [SKColor.Parse(above), SKColor.Parse(below)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(area, paint);
    }

    /// <summary>Below what of the figure is near the floor.</summary>
    private static void DrawShadow(SKCanvas canvas, (FigureJoints Joints, SKPoint Hip) posture)
    {
        string[] names = ["hip", "waist", "knee", "ankle", "toe", "far knee", "far ankle", "far toe", "elbow", "hand"];
        // Hip height minus the joint's y is the joint's height above the floor; those below 45
        // units count. Joints from -10 to 30 across give an oval centred on 10 that reaches 27 to
        // each side. If none is low enough, there is no shadow.
        float[] across = [.. names.Select(name => posture.Joints[name]).Where(joint => posture.Hip.Y - joint.Y < 45).Select(joint => joint.X + posture.Hip.X)];
        if (across.Length > 0)
        {
            float half = ((across.Max() - across.Min()) / 2) + 7;
            using var paint = new SKPaint { Color = SKColor.Parse("#0b3a58").WithAlpha(38), IsAntialias = true };
            canvas.DrawOval(new SKPoint((across.Max() + across.Min()) / 2, 0.4f), new SKSize(half, 1.8f), paint);
        }
    }

    private static void DrawBox(SKCanvas canvas, float[] box)
    {
        // Heights become negative y: the box 10, 0, 40, 20 covers x from 10 to 50 and y from -20
        // to 0.
        var area = new SKRect(box[0], -box[1] - box[3], box[0] + box[2], -box[1]);
        // Narrow boxes get smaller corners: one 3 wide gets a radius of 1.
        float corner = MathF.Min(2, box[2] / 3);
        using var side = new SKPaint { Color = SKColor.Parse("#7FA6C0"), IsAntialias = true };
        using var top = new SKPaint { Color = SKColor.Parse("#9DBFD5"), IsAntialias = true };
        canvas.DrawRoundRect(area, corner, corner, side);
        // The lighter strip is at most 4.5 high and never higher than the box.
        canvas.DrawRoundRect(new SKRect(area.Left, area.Top, area.Right, area.Top + MathF.Min(4.5f, box[3])), corner, corner, top);
    }

    private void DrawThings(SKCanvas canvas, (FigureJoints Joints, SKPoint Hip) posture)
    {
        foreach (JsonNode? cord in film["cords"]?.AsArray() ?? [])
        {
            using var paint = new SKPaint { Color = SKColor.Parse("#0070B4"), StrokeWidth = 1.1f, IsStroke = true, StrokeCap = SKStrokeCap.Round, IsAntialias = true };
            canvas.DrawLine(Point(cord![0]!, posture), Point(cord[1]!, posture), paint);
        }

        // Only the presence of the entry counts, not its value; the weight is drawn at the near
        // hand.
        if (film["weight"] is not null)
        {
            DrawWeight(canvas, posture.Joints["hand"]);
        }
    }

    /// <summary>A joint by its name, or a place in the room.</summary>
    private static SKPoint Point(JsonNode end, (FigureJoints Joints, SKPoint Hip) posture) => end is JsonArray place
        ? new SKPoint((float)place[0]! - posture.Hip.X, posture.Hip.Y - (float)place[1]!)
        : posture.Joints[(string)end!];

    private static void DrawWeight(SKCanvas canvas, SKPoint hand)
    {
        using var rim = new SKPaint { Color = SKColor.Parse("#3F6B86"), IsAntialias = true };
        using var face = new SKPaint { Color = SKColor.Parse("#5D8CA8"), IsAntialias = true };
        canvas.DrawCircle(hand, 3.6f, rim);
        canvas.DrawCircle(hand, 2.6f, face);
    }

    private sealed record Room(string Top, string Low, string Floor, string Front);

    /// <summary>Parts of the picture that the shown things may take.</summary>
    private sealed record Frame(float Wide, float Top, float Bottom, byte RingLight);
}

/*
 * Renders pictures and films for the exercises listed in actions.json. Build creates the folders
 * and runs the work in parallel: WritePass makes a cover picture and a film of one pass for each
 * action, and WriteLesson a captioned film for those that have a lesson. Each job builds its own
 * motion, stage and writer, and shares only the JSON tree, which it reads. ExerciseMotion supplies
 * the posture at a moment and ExerciseStage draws it.
 */
using System.Text.Json.Nodes;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>Draws every exercise of the library: its picture, the film of one pass, and for some a film that explains it.</summary>
public static class ExerciseFilms
{
    private const int PictureSide = 400;
    private const int FilmWidth = 720;
    private const int FilmHeight = 784;
    private const int LessonHeight = 1280;
    /// <summary>
    /// Seconds the figure takes to change pose; LessonStand is how long it then holds it.
    /// </summary>
    private const float LessonMove = 1;
    private const float LessonStand = 3;

    /// <summary>What the player shows when an action names no film.</summary>
    private const string Fallback = "hevo/test/KF0021.mp4";
    private const string FallbackOf = "KF0021";

    public static void Build(string root, string target)
    {
        JsonArray actions = JsonNode.Parse(File.ReadAllText(Path.Combine(root, "content/server/data/actions.json")))!["actions"]!.AsArray();
        string served = Path.Combine(target, "served");
        string[] folders = ["fitness/icon", "fitness/video", "fitness/lesson", "hevo/test"];
        Array.ForEach(folders, folder => Directory.CreateDirectory(Path.Combine(served, folder)));
        IEnumerable<JsonNode?> explained = actions.Where(action => action!["film"]!["lesson"] is not null);
        // Nothing runs here yet: both sequences are lazy and are first read by the parallel loop,
        // after the folders exist.
        IEnumerable<Action> work = explained.Select(action => (Action)(() => WriteLesson(served, action!)))
            .Concat(actions.Select(action => (Action)(() => WritePass(served, action!))));
        Parallel.ForEach(work, static make => make());
        // Must follow the loop, which writes the film copied here. If no action produces that
        // file, the copy throws and the step fails.
        File.Copy(Path.Combine(served, $"fitness/video/{FallbackOf}.mp4"), Path.Combine(served, Fallback), overwrite: true);
    }

    private static void WritePass(string served, JsonNode action)
    {
        JsonNode film = action["film"]!;
        var motion = new ExerciseMotion(film);
        // Paths are joined as plain text, so the addresses in the JSON must begin with a slash.
        // Path.Combine would discard the served folder before such an address.
        WritePicture(served + (string)action["iconUrl"]!, film, motion.InPose((int)film["cover"]!));
        using var stage = new ExerciseStage(film);
        using var writer = new FilmWriter(served + (string)action["animationVideoUrl"]!, FilmWidth, FilmHeight);
        // The moment at Seconds itself gets no frame: at 25 frames a second, a pass of 4 seconds
        // has frames 0 to 99, the last at 3.96 s.
        for (int i = 0; i < motion.Seconds * FilmWriter.Rate; i++)
        {
            stage.DrawFilm(writer.Canvas, writer.Size, motion.At(i / (float)FilmWriter.Rate));
            writer.Add();
        }
    }

    private static void WritePicture(string path, JsonNode film, (FigureJoints, SKPoint) posture)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(PictureSide, PictureSide));
        // The picture needs a stage of its own, because a stage keeps the room from its first
        // drawing, with that size and those colours.
        using var stage = new ExerciseStage(film);
        stage.DrawPicture(surface.Canvas, new SKSize(PictureSide, PictureSide), posture);
        using SKImage image = surface.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, data.ToArray());
    }

    /// <summary>The figure takes one pose after the other, each with its words; the voice explains the exercise meanwhile.</summary>
    private static void WriteLesson(string served, JsonNode action)
    {
        JsonNode film = action["film"]!;
        var motion = new ExerciseMotion(film);
        using var stage = new ExerciseStage(film);
        using var writer = new FilmWriter(
            served + (string)action["descVideoUrl"]!, FilmWidth, LessonHeight, served + (string)action["explainAudioUrl"]!);
        // Starting from the first line's own pose means that the film opens without a movement.
        // The lesson must have at least one line.
        int before = (int)film["lesson"]![0]![0]!;
        foreach (JsonNode? line in film["lesson"]!.AsArray())
        {
            int pose = (int)line![0]!;
            int moving = pose == before ? 0 : (int)(LessonMove * FilmWriter.Rate);
            for (int i = 0; i <= moving; i++)
            {
                stage.DrawLesson(writer.Canvas, writer.Size, motion.Between(before, pose, moving == 0 ? 1 : i / (float)moving));
                WriteWords(writer, (string)line[1]!);
                // The last frame is held for the rest, so each line lasts 4 seconds whether the
                // figure moves or not. At 25 frames a second, a move takes 25 single frames and
                // then one held for 75; without a move, one frame is held for 100.
                writer.Add(i == moving ? (int)((LessonMove + LessonStand) * FilmWriter.Rate) - moving : 1);
            }

            before = pose;
        }
    }

    /// <summary>
    /// Has to come after DrawLesson, which paints over the whole canvas. The words are a single
    /// centred line that does not wrap. In a lesson 1280 high they sit at 851, below the 768 where
    /// the figure's frame ends.
    /// </summary>
    private static void WriteWords(FilmWriter film, string words)
    {
        using SKTypeface face = SKTypeface.FromFamilyName("Noto Sans CJK SC", SKFontStyle.Bold);
        using var font = new SKFont(face, 44);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        film.Canvas.DrawText(words, film.Size.Width / 2, film.Size.Height * 0.665f, SKTextAlign.Center, font, paint);
    }
}

using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Films a model while it turns once around, or there and back.</summary>
public sealed class RecordGIF
{
    private const float fps = 10;

    private static readonly Dictionary<string, int> qualities = new() { ["bestQ"] = 50, ["midQ"] = 75, ["fasterQ"] = 100 };
    private static readonly Dictionary<string, float> speeds = new() { ["quickS"] = 1.5f, ["midS"] = 3, ["slowS"] = 4.5f };
    private static readonly Dictionary<string, bool> loops = new() { ["loop"] = false, ["pingpong"] = true };
    private static readonly Dictionary<string, Vector3> directions = new()
    {
        ["rotateX"] = new Vector3(0, 360, 0), ["rotateY"] = new Vector3(360, 0, 0),
    };

    public int GIFWidth { get; } = UIManager.IsHorizontal ? 768 : 540;

    public int GIFHeight { get; } = UIManager.IsHorizontal ? 576 : 960;

    /// <summary>Seconds of one turn.</summary>
    public float gameTimingToStopRecord { get; private set; } = 3;

    public int quality { get; private set; } = 75;

    public bool isPingpong { get; private set; }

    /// <summary>The whole turn in degrees about the axes of the screen.</summary>
    public Vector3 toRotation { get; private set; } = new(0, 360, 0);

    /// <summary>Seconds of the whole film.</summary>
    public float Length => isPingpong ? 2 * gameTimingToStopRecord : gameTimingToStopRecord;

    /// <summary>A word that isn't known leaves its setting as it is.</summary>
    public void Take(GIFConfig config)
    {
        quality = Known(qualities, config.quality, quality, nameof(config.quality));
        gameTimingToStopRecord = Known(speeds, config.speed, gameTimingToStopRecord, nameof(config.speed));
        isPingpong = Known(loops, config.loopType, isPingpong, nameof(config.loopType));
        toRotation = Known(directions, config.direction, toRotation, nameof(config.direction));
    }

    /// <summary>How far the model has turned after some seconds; the film repeats.</summary>
    public Vector3 RotationAt(float seconds)
    {
        float turns = seconds % Length / gameTimingToStopRecord;
        return toRotation * (turns > 1 ? 2 - turns : turns);
    }

    /// <summary>
    /// One picture a frame. The progress answers whether to go on; the result is false when that was no, or when
    /// nothing could be drawn or written.
    /// </summary>
    public IEnumerator Film(BaseModelView view, string path, Func<float, bool> progress, Action<bool> done)
    {
        using var film = new GifFilm(GIFWidth, GIFHeight, fps, quality);
        int count = (int)(Length * fps);
        bool isFilmed = true;
        using (var turn = new ModelTurn(view))
        using (var logo = new ShownLogo(view.LookingCamera))
        {
            for (int i = 0; i < count && isFilmed; i++)
            {
                turn.Show(RotationAt(i / fps));
                isFilmed = progress((float)i / count) && view.LookingCamera is not null;
                if (isFilmed)
                {
                    film.Add(logo.Take(GIFWidth, GIFHeight));
                }

                yield return null;
            }
        }

        Task saving = isFilmed ? film.Save(path) : Task.CompletedTask;
        yield return Wait.For(saving);
        done(isFilmed && saving.IsCompletedSuccessfully);
    }

    private static T Known<T>(Dictionary<string, T> words, string word, T usual, string setting)
    {
        if (words.TryGetValue(word, out T? meant))
        {
            return meant;
        }

        kelto_log.kelto_write_log(setting + "为空");
        return usual;
    }
}

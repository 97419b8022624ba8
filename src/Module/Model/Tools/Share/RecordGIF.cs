using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Films a model while it turns once around, or there and back.</summary>
public sealed class RecordGIF
{
    private const float fps = 10;

    private static readonly Dictionary<string, float> speeds = new() { ["quickS"] = 1.5f, ["midS"] = 3, ["slowS"] = 4.5f };
    private static readonly Dictionary<string, int> qualities = new() { ["bestQ"] = 50, ["midQ"] = 75, ["fasterQ"] = 100 };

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

    /// <summary>What isn't known leaves the setting as it is.</summary>
    public void Take(GIFConfig config)
    {
        if (qualities.TryGetValue(config.quality, out int fineness))
        {
            quality = fineness;
        }
        else
        {
            kelto_log.kelto_write_log("quality为空");
        }

        if (speeds.TryGetValue(config.speed, out float seconds))
        {
            gameTimingToStopRecord = seconds;
        }
        else
        {
            kelto_log.kelto_write_log("speed为空");
        }

        switch (config.loopType)
        {
            case "loop" or "pingpong":
                isPingpong = config.loopType == "pingpong";
                break;
            default:
                kelto_log.kelto_write_log("loopType为空");
                break;
        }

        switch (config.direction)
        {
            case "rotateX" or "rotateY":
                toRotation = config.direction == "rotateX" ? new Vector3(0, 360, 0) : new Vector3(360, 0, 0);
                break;
            default:
                kelto_log.kelto_write_log("direction为空");
                break;
        }
    }

    /// <summary>How far the model has turned after some seconds; the film repeats.</summary>
    public Vector3 RotationAt(float seconds)
    {
        float turns = seconds % Length / gameTimingToStopRecord;
        return toRotation * (turns > 1 ? 2 - turns : turns);
    }

    /// <summary>One picture a frame; the result is false when nothing could be drawn or written.</summary>
    public IEnumerator Film(BaseModelView view, string path, Action<float> progress, Action<bool> done)
    {
        using var film = new GifFilm(GIFWidth, GIFHeight, fps, quality);
        int count = (int)(Length * fps);
        bool isFilmed = true;
        using (var turn = new ModelTurn(view))
        {
            for (int i = 0; i < count && isFilmed; i++)
            {
                turn.Show(RotationAt(i / fps));
                isFilmed = view.Scene.GetSceneState() != KeltoSceneState.Exit && view.LookingCamera is { } camera && film.Take(camera);
                progress((i + 1f) / count);
                yield return null;
            }
        }

        Task saving = isFilmed ? film.Save(path) : Task.CompletedTask;
        yield return Wait.For(saving);
        done(isFilmed && saving.IsCompletedSuccessfully);
    }
}

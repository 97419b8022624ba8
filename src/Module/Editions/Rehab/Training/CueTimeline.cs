using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Lays the pieces of a session one behind the other and tells when each begins and ends. What a jump passes over stays
/// silent and starts nothing.
/// </summary>
public sealed class CueTimeline(CueSequence pad)
{
    /// <summary>An end is told so much earlier, while the piece can still be held.</summary>
    private const double EndLead = 0.1;

    private PlayInfo[] pieces = [];

    public bool IsPlaying => pad.IsPlaying;

    public void Build(IEnumerable<PlayInfo> records)
    {
        pad.Clear();
        pieces = [.. records];
        double time = 0;
        for (int i = 0; i < pieces.Length; i++)
        {
            PlayInfo piece = pieces[i];
            (piece.Id, piece.StartTime, piece.EndTime) = (i, time, time + piece.Length);
            Place(piece);
            time = piece.EndTime;
        }
    }

    /// <summary>Plays from the announcement of an action; false when there is none.</summary>
    public bool PlayAction(int index)
    {
        if (Array.Find(pieces, piece => piece.animIndex == index) is not { } announcement)
        {
            return false;
        }

        PlayFrom(announcement.StartTime);
        return true;
    }

    public void PlayFrom(double time)
    {
        pad.Pause();
        pad.Time = time;
        pad.Play();
    }

    public void Resume() => pad.Play();

    public void Pause() => pad.Pause();

    public void Stop() => pad.Stop();

    private void Place(PlayInfo piece)
    {
        if (piece is AudioPlayInfo sound)
        {
            pad.AddSound(sound.clip, piece.StartTime, piece.Length);
        }
        else
        {
            pad.AddSilence(piece.StartTime, piece.Length);
        }

        if (piece.Start is { } start)
        {
            pad.AddSignal(piece.StartTime, start);
        }

        if (piece.End is not null || piece.wait)
        {
            pad.AddSignal(Math.Max(piece.StartTime, piece.EndTime - EndLead), () => Finish(piece));
        }
    }

    private void Finish(PlayInfo piece)
    {
        if (piece.wait)
        {
            pad.Pause();
        }

        piece.End?.Invoke();
    }
}

using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Pictures of list rows, fetched one at a time.</summary>
internal sealed class ImageQueue
{
    private readonly Queue<(string Url, Action<Texture> Callback)> waiting = new();
    private Routine? running;

    public void Add(string url, Action<Texture> callback)
    {
        waiting.Enqueue((url, callback));
        if (running is null or { IsDone: true })
        {
            running = Tick.StartRoutineInvoke(Load());
        }
    }

    /// <summary>The picture under way still arrives; those behind it don't.</summary>
    public void Clear() => waiting.Clear();

    private IEnumerator Load()
    {
        while (waiting.TryDequeue(out (string Url, Action<Texture> Callback) next))
        {
            yield return Kelto_DirFiles.DownloadImage(
                next.Url, picture => Guard.Run(next.Url, () => next.Callback(picture)), true);
        }
    }
}

using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Plays a record step by step. A pause takes effect after the step that is waited for; who goes on earlier has never stopped it.
/// </summary>
internal sealed class RecordPlayer(RecordDoc record, Func<RecordItem, IEnumerator> execute, Action? complete, Action? paused, Action? broken)
{
    private const float EndSeconds = 0.5f;

    private int next;
    private bool isPaused;
    private bool isBroken;
    private bool isRunning;

    public void Start()
    {
        isPaused = false;
        if (!isRunning)
        {
            isRunning = true;
            Tick.StartRoutineInvoke(Play());
        }
    }

    public void Pause() => isPaused = true;

    public void Break() => isBroken = true;

    private IEnumerator Play()
    {
        while (true)
        {
            while (next < record.RecordCommandList.Count && !isPaused && !isBroken)
            {
                RecordItem item = record.RecordCommandList[next];
                yield return item.deltaTime > 0 ? Wait.Seconds(item.deltaTime) : null;
                next++;
                yield return execute(item);
            }

            yield return Wait.Seconds(EndSeconds);
            if (isPaused || isBroken || next >= record.RecordCommandList.Count)
            {
                break; // else somebody has gone on meanwhile
            }
        }

        isRunning = false;
        (isBroken ? broken : isPaused ? paused : complete)?.Invoke();
    }
}

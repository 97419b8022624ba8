using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// A page that somebody waits for. Whoever opened it goes on once, after the page has gone, on whichever way it went:
/// with what was chosen there, or with nothing. A new page of the same kind ends the one before.
/// </summary>
public abstract class PickScene<T>(string noun) : BaseFguiKeltoScene(noun)
{
    private readonly TaskCompletionSource<T?> answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private bool isDecided;
    private T? chosen;

    public bool IsOpen => SceneManagement.instance.SystemSceneQueue.Contains(this);

    /// <summary>Opens the page and waits for its end.</summary>
    public Task<T?> Pick(AddScentType type = AddScentType.Overlay)
    {
        OpenPicks open = World.Current.Single<OpenPicks>();
        open.Replace(GetType(), Leave);
        SceneManagement.Open(this, type);
        return answer.Task;
    }

    /// <summary>The first choice counts; the page then goes.</summary>
    public void Finish(T? result)
    {
        if (!isDecided)
        {
            (isDecided, chosen) = (true, result);
        }

        Leave();
    }

    /// <summary>Removes this page only, whatever lies over it meanwhile; one that is still to come won't.</summary>
    public void Leave() => SceneManagement.instance.RemoveThen(this, null);

    public override void Dispose()
    {
        base.Dispose();
        World.Current.Single<OpenPicks>().Forget(GetType(), Leave);
        answer.TrySetResult(chosen);
    }
}

/// <summary>The page of each kind that somebody waits for.</summary>
internal sealed class OpenPicks
{
    private readonly Dictionary<Type, Action> leave = [];

    public void Replace(Type kind, Action leaveNew)
    {
        leave.GetValueOrDefault(kind)?.Invoke();
        leave[kind] = leaveNew;
    }

    public void Forget(Type kind, Action leaveOld)
    {
        if (leave.GetValueOrDefault(kind) == leaveOld)
        {
            leave.Remove(kind);
        }
    }
}

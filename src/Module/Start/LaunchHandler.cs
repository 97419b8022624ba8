using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Puts the tick service and the update pump on the global object, once.</summary>
public sealed class LaunchHandler
{
    private bool _isComplete;

    public Action? OnInvokeComplete { get; set; }

    public void Invoke(SceneObject global)
    {
        if (_isComplete)
        {
            return;
        }

        _isComplete = true;
        SystemManager.OnInitComplete += OnComplete;
        Tick.Initialize(global);
        SystemManager.Initialize(global); // runs the rest of the start inside this call
    }

    public void OnComplete()
    {
        SystemManager.OnInitComplete -= OnComplete;
        OnInvokeComplete?.Invoke();
    }
}

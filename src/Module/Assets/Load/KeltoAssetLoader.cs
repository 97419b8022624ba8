using System.Collections;

namespace Kelto.Module;

/// <summary>Loads a scene's assets: the urgent ones first, one at a time.</summary>
public class KeltoAssetLoader
{
    public event Action<float>? OnEmergencyLoadProgress;

    public event Action? OnEmergencyLoadComplete;

    public event Action? OnNormalLoadComplete;

    public event Action<LoadListItem>? OnItemLoadComplete;

    public event Action<LoadListItem, float>? OnLoadFailed;

    public void Enqueue(LoadListItem item)
    {
    }

    public IEnumerator StartProcessEmergencyQueue()
    {
        _ = (OnEmergencyLoadProgress, OnItemLoadComplete, OnLoadFailed);
        OnEmergencyLoadComplete?.Invoke();
        yield break;
    }

    public IEnumerator StartProcessNormalQueue()
    {
        OnNormalLoadComplete?.Invoke();
        yield break;
    }

    public void CancelLoading()
    {
    }

    public void ReleaseResources()
    {
    }
}

namespace Kelto.Module;

/// <summary>Assets that a view wants before the others, and whom to tell when it has them.</summary>
public sealed class PriorityLoadTask(BaseModelView modelView, IEnumerable<string> assetList, Action? callBackMothed)
{
    /// <summary>What is still awaited.</summary>
    public List<string> AssetList { get; } = [.. assetList];

    public BaseModelView ModelView { get; } = modelView;

    public Action? CallBackMothed { get; } = callBackMothed;

    public void Remove(string asset)
    {
        if (AssetList.Remove(asset) && AssetList.Count == 0)
        {
            CallBackMothed?.Invoke();
        }
    }
}

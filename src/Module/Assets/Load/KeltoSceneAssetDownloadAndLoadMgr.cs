/*
 * Keeps a scene's jobs in the order they were added, to be found by number or listed. It is
 * bookkeeping alone: taking a job out doesn't call its cancel actions.
 */
namespace Kelto.Module;

/// <summary>The download-and-load jobs of one scene.</summary>
public sealed class KeltoSceneAssetDownloadAndLoadMgr
{
    private readonly List<DownloadAndLoadMgrItem> _dataList = [];

    public KeltoSceneAssetDownloadAndLoadMgr(BaseKeltoScene scene) => _ = scene;

    public void AddData(DownloadAndLoadMgrItem item)
    {
        // Compares references, so two jobs may share a number; GetOneByNo then gives the older.
        if (_dataList.Contains(item))
        {
            kelto_log.LogWarning("KeltoSceneAssetDownloadAndLoadMgr -数据重复添加了--" + item.No);
            return;
        }

        _dataList.Add(item);
    }

    public void RemoveData(DownloadAndLoadMgrItem item)
    {
        if (!_dataList.Remove(item))
        {
            kelto_log.LogWarning("KeltoSceneAssetDownloadAndLoadMgr -当前remove的数据不存在：" + item.No);
        }
    }

    public void RemoveAllData() => _dataList.Clear();

    public DownloadAndLoadMgrItem? GetOneByNo(string no) => _dataList.Find(item => item.No == no);

    /// <summary>
    /// The live list: walk a copy when jobs may be removed meanwhile.
    /// </summary>
    public List<DownloadAndLoadMgrItem> GetAllData() => _dataList;
}

using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The steps of an older view that can be taken back, each as the view before it.</summary>
public sealed class RecordManager : Component
{
    private readonly List<allMarkCompress> markList = [];

    public static RecordManager? instance => ScenePlaced.Find<RecordManager>();

    public bool isEnable { get; private set; } = true;

    public void SetRecordManagerActive(bool active)
    {
        Log.Info(active ? "open Record" : "close Record");
        Clear();
        isEnable = active;
    }

    public void Clear()
    {
        markList.Clear();
        UIFunction.instance?.RecoverBtn.Alive()?.IsInteractive = false;
    }

    public void SaveRecord()
    {
        if (!isEnable || ShotManager.instance is not { } views)
        {
            return;
        }

        kelto_log.kelto_write_log("add operation record");
        markList.Add(views.SaveShot());
        UIFunction.instance?.RecoverBtn.Alive()?.IsInteractive = true;
    }

    /// <summary>True while there are more steps.</summary>
    public bool Back()
    {
        if (markList.Count == 0 || ShotManager.instance is not { } views)
        {
            return false;
        }

        allMarkCompress last = markList[^1];
        markList.RemoveAt(markList.Count - 1);
        views.RevertShot(last);
        Log.Info($"cord count：{markList.Count}");
        return markList.Count > 0;
    }

    /// <summary>There is no way forward again.</summary>
    public void Forward()
    {
    }
}

/*
 * Keeps count of who shares one loaded asset, so that it can be seen when nobody uses it any more.
 * Add and RemoveItem maintain the list of items and, beside it, the number of those whose view has
 * a ModelOperatorHandle; refCount can therefore be lower than the length of the list. The first
 * item in the list supplies the main object and the load handle.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A loaded asset and every item that uses it.</summary>
public sealed class AssetUsedInfo(bool isNewFramework)
{
    /// <summary>The views that use it.</summary>
    public int refCount { get; private set; }

    public string type { get; private set; } = LoadListItem.Template;

    public AssetLoad? loadHandle { get; private set; }

    public ITemplate? abr { get; private set; }

    public Bundle? AssetBundle { get; internal set; }

    /// <summary>The main object: that of the first item.</summary>
    public SceneObject? AssetObjct { get; internal set; }

    public List<LoadListItem> workLoadList { get; } = [];

    /// <summary>Made for a model view.</summary>
    public bool Special { get; } = isNewFramework;

    public int GetRefcount() => refCount;

    public SceneObject? GetSceneObject() => AssetObjct;

    public void Add(LoadListItem item, SceneObject? thing)
    {
        if (workLoadList.Count == 0)
        {
            type = item.type;
            loadHandle = item.loadHandle;
            AssetObjct = thing;
        }

        // The first item that has one supplies it; it stays when that item leaves.
        abr ??= item.abr;
        AssetBundle ??= item.assetBundle;
        if (Counts(item))
        {
            refCount++;
        }

        workLoadList.Add(item);
    }

    /// <summary>Takes out the item of the same asset and view; the next one's object becomes the main one.</summary>
    public LoadListItem? RemoveItem(LoadListItem item)
    {
        int at = Find(item);
        if (at < 0)
        {
            return null;
        }

        var removed = new LoadListItem(workLoadList[at]);
        workLoadList.RemoveAt(at);
        // With A, B and C listed, taking out A makes B's object the main one, while taking out B
        // leaves A's. When the list runs empty, the last object and handle stay.
        if (at == 0 && workLoadList.Count > 0)
        {
            AssetObjct = workLoadList[0].sceneObject;
            loadHandle = workLoadList[0].loadHandle;
        }

        if (Counts(removed))
        {
            DropOneUser();
        }

        return removed;
    }

    public void UpdateMainSceneObject()
    {
        if (AssetObjct.Alive() is null && workLoadList.Count > 0)
        {
            AssetObjct = workLoadList[0].sceneObject;
        }
    }

    private static bool Counts(LoadListItem item) => item.modelView?.ModelOperatorHandle is not null;

    /// <summary>
    /// Finds the oldest match by asset name and view, not by reference.
    /// </summary>
    internal int Find(LoadListItem item) => workLoadList.FindIndex(
        known => known.assetName == item.assetName && known.modelView == item.modelView);

    /// <summary>
    /// A drop at 0 is logged and the count stays 0.
    /// </summary>
    internal void DropOneUser()
    {
        if (--refCount < 0)
        {
            refCount = 0;
            Log.Error("unload asset error!!! new framework");
        }
    }
}

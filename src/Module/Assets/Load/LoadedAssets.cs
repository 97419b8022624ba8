/*
 * Keeps one entry per asset name, with a list of the load items that use it. Add joins an item to
 * the entry or makes a new one; Unload takes out one item or all of them, and ForgetIfUnused
 * closes the bundle and drops the entry once no item is left. A resident asset whose last user
 * gives it back is hidden and kept instead. The loader is asked only for its resident names and
 * for the parent of hidden objects.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Every loaded asset with its users, whichever loader brought it; an asset goes when the last one lets it go.</summary>
public sealed class LoadedAssets(LoadTemplate loader)
{
    private readonly Dictionary<string, AssetUsedInfo> assets = [];
    /// <summary>
    /// Holds the same names as the dictionary, in order of first loading. Both must change
    /// together, or LastObject would look up a name that has no entry.
    /// </summary>
    private readonly List<string> names = [];

    public Dictionary<string, AssetUsedInfo> All => assets;

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<string> Names => names;

    public void Add(LoadListItem item, SceneObject? thing)
    {
        if (!assets.TryGetValue(item.assetName, out AssetUsedInfo? info))
        {
            // The first item settles whether the entry is made for a view; later items under the
            // same name only join it.
            assets[item.assetName] = info = new AssetUsedInfo(item.modelView is not null);
            names.Add(item.assetName);
        }

        item.sceneObject = thing;
        info.Add(item, thing);
    }

    public bool Has(string name) => assets.ContainsKey(name);

    /// <summary>
    /// Null for an unknown name and also for an object that has been destroyed meanwhile.
    /// </summary>
    public SceneObject? Find(string name) => assets.GetValueOrDefault(name)?.AssetObjct.Alive();

    /// <summary>
    /// Finds the object that this very view got, not the asset's main one. Without a view the
    /// answer is null.
    /// </summary>
    public SceneObject? Find(string name, BaseModelView? view) => view is null
        ? null
        : assets.GetValueOrDefault(name)?.workLoadList.Find(item => item.modelView == view)?.sceneObject.Alive();

    public Model?[]? ModelsOf(string name) => Find(name)?.Get<TemplateData>()?.models;

    public SceneObject? LastObject() =>
        names.Count == 0 ? null : assets[names[^1]].AssetObjct;

    /// <summary>An older view uses the asset.</summary>
    public bool IsOfOlderView(string name) =>
        assets.GetValueOrDefault(name)?.workLoadList.Exists(item => !item.IsNewFramework) ?? false;

    /// <summary>One view gives an asset back.</summary>
    public void Unload(LoadListItem item)
    {
        if (!assets.TryGetValue(item.assetName, out AssetUsedInfo? info))
        {
            return;
        }

        kelto_log.kelto_write_log($"UnloadSecondLoadedAsset:{item.assetName};"
            + $"info.workLoadList.Count:{info.workLoadList.Count};refCount:{info.refCount}");
        // Comes before the item is taken out, while the list of users is still whole.
        info.UpdateMainSceneObject();
        // The item must be the only user and really be in the list; an item that isn't known there
        // must not hide the asset.
        if (info.workLoadList.Count == 1 && loader.isResident(item.assetName) && info.Find(item) == 0)
        {
            Keep(info);
            return;
        }

        // Null means that the item was no user, and then nothing is released. Otherwise its handle
        // and object are cleared after the release, so it no longer points to them.
        if (info.RemoveItem(item) is { } removed)
        {
            ReleaseObject(removed);
            item.loadHandle = null;
            item.sceneObject = null;
            ForgetIfUnused(item.assetName, info);
        }
    }

    /// <summary>The asset goes at once, whoever uses it.</summary>
    public void Unload(string name)
    {
        if (!assets.TryGetValue(name, out AssetUsedInfo? info))
        {
            return;
        }

        if (info.AssetObjct.Alive() is { } main)
        {
            // Needs the living object, so the models are taken off the count before the objects
            // are released below.
            ModelControll.instance?.decrementInitModel(main);
        }
        else
        {
            Log.Error($"{name}: its object has been destroyed before it was unloaded.");
        }

        info.workLoadList.ForEach(ReleaseObject);
        // Must be empty before the next call, which leaves an entry with users alone.
        info.workLoadList.Clear();
        ForgetIfUnused(name, info);
    }

    internal ITemplate? BundleTemplate(string name) => assets.GetValueOrDefault(name)?.abr;

    /// <summary>
    /// An object that came with a handle goes back through the catalogue; one without is destroyed
    /// here, if it still lives.
    /// </summary>
    private static void ReleaseObject(LoadListItem item)
    {
        if (item.loadHandle is { } handle)
        {
            Catalogue.Current.Release(handle);
        }
        else
        {
            item.sceneObject.Alive()?.Destroy();
        }
    }

    /// <summary>A resident asset stays with the older views, hidden.</summary>
    private void Keep(AssetUsedInfo info)
    {
        // Relies on the caller's check that exactly one user is left. The item stays in the list
        // without a view, so the entry lives on and the asset needs no new load.
        info.workLoadList[0].modelView = null;
        info.DropOneUser();
        if (info.AssetObjct.Alive() is { } main)
        {
            main.SetParent(loader.modelParent, keepWorldPlace: false);
            // Takes back any move, turn or scaling from the view, so the next user finds the
            // object at its parent's origin in its own size.
            main.Place.LocalValues = new PlaceValues(default, System.Numerics.Quaternion.Identity, System.Numerics.Vector3.One);
            ModelControll.instance?.incrementInitModel(main, false, false);
        }
    }

    private void ForgetIfUnused(string name, AssetUsedInfo info)
    {
        if (info.workLoadList.Count > 0)
        {
            return;
        }

        if (info.AssetBundle is { } bundle)
        {
            kelto_log.kelto_write_log($"Release Ab 包:{name}；句柄：{bundle.Path}");
            // Closes the templates too, so it must wait until no item uses the asset.
            bundle.Close(alsoTemplates: true);
            info.AssetBundle = null;
        }

        assets.Remove(name);
        names.Remove(name);
    }
}

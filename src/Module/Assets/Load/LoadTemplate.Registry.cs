using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Every loaded asset with its users; an asset goes when the last one lets it go.</summary>
public sealed partial class LoadTemplate
{
    private readonly Dictionary<string, AssetUsedInfo> loadedAssetDIc = [];
    private readonly List<string> loadedList = [];

    public void AddWorkItemtoLoadedDic(LoadListItem item, SceneObject? thing)
    {
        if (!loadedAssetDIc.TryGetValue(item.assetName, out AssetUsedInfo? info))
        {
            loadedAssetDIc[item.assetName] = info = new AssetUsedInfo(item.modelView is not null);
            loadedList.Add(item.assetName);
        }

        item.sceneObject = thing;
        info.Add(item, thing);
    }

    /// <summary>Puts a loaded object into its view; the last one of a scene's load closes that load.</summary>
    public void OnAssetLoadComplete(LoadListItem item, SceneObject thing)
    {
        if (item.type != LoadListItem.ModelFile)
        {
            ShowInView(item, thing);
        }

        if (item is { IsLastOne: true, modelView: { } view })
        {
            view.Scene.AllAssetsLoaded();
        }
    }

    public bool FindAssetLoaded(string name) => loadedAssetDIc.ContainsKey(name);

    public SceneObject? FindTemplateInstance(string name) => loadedAssetDIc.GetValueOrDefault(name)?.AssetObjct.Alive();

    public SceneObject? FindTemplateInstance(string name, BaseModelView? view) => view is null
        ? null
        : loadedAssetDIc.GetValueOrDefault(name)?.workLoadList.Find(item => item.modelView == view)?.sceneObject.Alive();

    public Model?[]? GetModelsByTemplateName(string name) => FindTemplateInstance(name)?.Get<TemplateData>()?.models;

    public SceneObject? GetLastLoadedListSceneObject() =>
        loadedList.Count == 0 ? null : loadedAssetDIc[loadedList[^1]].AssetObjct;

    /// <summary>An older view uses the asset.</summary>
    public bool IsLoadedInOldFrame(string name) =>
        loadedAssetDIc.GetValueOrDefault(name)?.workLoadList.Exists(item => !item.IsNewFramework) ?? false;

    public bool isResident(string name) => template_resident_list1.Contains(name);

    /// <summary>One view gives an asset back.</summary>
    public void UnloadSecondLoadedAsset(LoadListItem item)
    {
        if (!loadedAssetDIc.TryGetValue(item.assetName, out AssetUsedInfo? info))
        {
            return;
        }

        kelto_log.kelto_write_log($"UnloadSecondLoadedAsset:{item.assetName};"
            + $"info.workLoadList.Count:{info.workLoadList.Count};refCount:{info.refCount}");
        info.UpdateMainSceneObject();
        if (info.workLoadList.Count == 1 && isResident(item.assetName) && info.Find(item) == 0)
        {
            Keep(info);
            return;
        }

        if (info.RemoveItem(item) is { } removed)
        {
            ReleaseObject(removed);
            item.loadHandle = null;
            item.sceneObject = null;
            ForgetIfUnused(item.assetName, info);
        }
    }

    /// <summary>The asset goes at once, whoever uses it.</summary>
    public void UnloadSecondLoadedAsset(string name)
    {
        if (!loadedAssetDIc.TryGetValue(name, out AssetUsedInfo? info))
        {
            return;
        }

        if (info.AssetObjct.Alive() is { } main)
        {
            ModelControll.instance?.decrementInitModel(main);
        }
        else
        {
            Log.Error($"{name}: its object has been destroyed before it was unloaded.");
        }

        info.workLoadList.ForEach(ReleaseObject);
        info.workLoadList.Clear();
        ForgetIfUnused(name, info);
    }

    public void UnloadSecondAssets(string name) => UnloadSecondLoadedAsset(name);

    /// <summary>Names parted by commas or colons.</summary>
    public void UnloadAllSecondLoadedAsset(string list) => Array.ForEach(list.Split(',', ':'), UnloadSecondLoadedAsset);

    public void UnloadLastOneSecondModel()
    {
        if (loadedList.Count > 0)
        {
            UnloadSecondLoadedAsset(loadedList[^1]);
        }
    }

    internal ITemplate? FindBundleTemplate(string name) => loadedAssetDIc.GetValueOrDefault(name)?.abr;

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
        info.workLoadList[0].modelView = null;
        info.DropOneUser();
        if (info.AssetObjct.Alive() is { } main)
        {
            main.SetParent(modelParent, keepWorldPlace: false);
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
            bundle.Close(alsoTemplates: true);
            info.AssetBundle = null;
        }

        loadedAssetDIc.Remove(name);
        loadedList.Remove(name);
    }
}

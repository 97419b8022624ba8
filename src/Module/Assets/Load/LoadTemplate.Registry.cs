using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The registry of loaded assets, <see cref="LoadedAssets"/>, by the names that others know.</summary>
public sealed partial class LoadTemplate
{
    private LoadedAssets? loaded;

    public LoadedAssets Loaded => loaded ??= new LoadedAssets(this);

    public Dictionary<string, AssetUsedInfo> AlreadyLoadedList => Loaded.All;

    public void AddWorkItemtoLoadedDic(LoadListItem item, SceneObject? thing) => Loaded.Add(item, thing);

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

    public bool FindAssetLoaded(string name) => Loaded.Has(name);

    public SceneObject? FindTemplateInstance(string name) => Loaded.Find(name);

    public SceneObject? FindTemplateInstance(string name, BaseModelView? view) => Loaded.Find(name, view);

    public Model?[]? GetModelsByTemplateName(string name) => Loaded.ModelsOf(name);

    public SceneObject? GetLastLoadedListSceneObject() => Loaded.LastObject();

    /// <summary>An older view uses the asset.</summary>
    public bool IsLoadedInOldFrame(string name) => Loaded.IsOfOlderView(name);

    public bool isResident(string name) => template_resident_list1.Contains(name);

    /// <summary>One view gives an asset back.</summary>
    public void UnloadSecondLoadedAsset(LoadListItem item) => Loaded.Unload(item);

    /// <summary>The asset goes at once, whoever uses it.</summary>
    public void UnloadSecondLoadedAsset(string name) => Loaded.Unload(name);

    public void UnloadSecondAssets(string name) => Loaded.Unload(name);

    /// <summary>Names parted by commas or colons.</summary>
    public void UnloadAllSecondLoadedAsset(string list) => Array.ForEach(list.Split(',', ':'), Loaded.Unload);

    public void UnloadLastOneSecondModel()
    {
        if (Loaded.Names.Count > 0)
        {
            Loaded.Unload(Loaded.Names[^1]);
        }
    }

    internal ITemplate? FindBundleTemplate(string name) => Loaded.BundleTemplate(name);
}

using Kelto.Engine;

namespace Kelto.Module;

/// <summary>One asset on its way into a view: what to load, for whom, and what came of it.</summary>
public class LoadListItem
{
    /// <summary>Loaded by key from the catalogue.</summary>
    public const string Template = "template";

    /// <summary>Loaded from a bundle file in the cache.</summary>
    public const string AssetBundle = "ab";

    /// <summary>A saved piece of a cut model.</summary>
    public const string ModelFile = "fbx";

    public LoadListItem()
    {
    }

    public LoadListItem(LoadListItem another)
    {
        flag = another.flag;
        assetName = another.assetName;
        parent = another.parent;
        location = another.location;
        resident = another.resident;
        loaded_scene = another.loaded_scene;
        sceneObject = another.sceneObject;
        loadHandle = another.loadHandle;
        abr = another.abr;
        assetBundle = another.assetBundle;
        type = another.type;
        loadPath = another.loadPath;
        IsLastOne = another.IsLastOne;
        modelView = another.modelView;
    }

    public LOAD_FLAG flag { get; set; }

    public string assetName { get; set; } = "";

    /// <summary>Where the object goes when the item has no view.</summary>
    public SceneObject? parent { get; set; }

    /// <summary>The number of a cut piece.</summary>
    public int location { get; set; }

    public int resident { get; set; }

    public string loaded_scene { get; set; } = "";

    public SceneObject? sceneObject { get; set; }

    public AssetLoad? loadHandle { get; set; }

    /// <summary>The asset that was read from the bundle; copies are made from it.</summary>
    public ITemplate? abr { get; set; }

    public Bundle? assetBundle { get; set; }

    public string type { get; set; } = Template;

    public string loadPath { get; set; } = "";

    /// <summary>Made by a model view.</summary>
    public bool IsNewFramework { get; set; }

    public bool IsLastOne { get; set; }

    public BaseModelView? modelView { get; set; }

    internal bool IsEmergency => flag is LOAD_FLAG.FIRSTFIRST or LOAD_FLAG.EMERGENCY_END or LOAD_FLAG.EMERGENCY_NOEND;

    public void SetLastOne() => IsLastOne = true;

    public bool IslastOneInQueue() => IsLastOne;

    public void SetLoadFlagEnd(bool emergency) =>
        flag = emergency ? LOAD_FLAG.EMERGENCY_END : LOAD_FLAG.NORMAL_END;
}

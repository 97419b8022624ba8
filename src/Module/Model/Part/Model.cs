using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// One part of a model: a bone, a muscle, a nerve. It brings a set of materials for each look and switches
/// between them; highlight and translucency lie over the dye colour, which comes back when both have gone.
/// </summary>
[InTemplates]
public sealed partial class Model : Component
{
    private ModelVisibleType _currentVisibleType = ModelVisibleType.Hide;
    private ModelDyeType _currentDyeType = ModelDyeType.None;
    private ModelSelectType _currentSelectType = ModelSelectType.None;
    private ModelTransType _currentTransType = ModelTransType.None;

    /// <summary>One material for each piece of the mesh instead of a single one.</summary>
    public bool isMultiMat { get; set; }

    public Material[] normalMats { get; set; } = [];

    public Material[] translucentMats { get; set; } = [];

    public Material[] highlightMats { get; set; } = [];

    public Material[] highlightTranslucentMats { get; set; } = [];

    public Material[] ydhighlightMats { get; set; } = [];

    public Material[] xthighlightMats { get; set; } = [];

    public Material[] jkhighlightMats { get; set; } = [];

    public Material[] wdhighlightMats { get; set; } = [];

    public Material[] ychighlightMats { get; set; } = [];

    public Material[] sdhighlightMats { get; set; } = [];

    public Material? normalMat { get; set; }

    public Material? translucentMat { get; set; }

    public Material? highlightMat { get; set; }

    public Material? highlightTranslucentMat { get; set; }

    public Material? ydhighlightMat { get; set; }

    public Material? xthighlightMat { get; set; }

    public Material? jkhighlightMat { get; set; }

    public Material? wdhighlightMat { get; set; }

    public Material? ychighlightMat { get; set; }

    public Material? sdhighlightMat { get; set; }

    /// <summary>Stands in for a shader that could not be loaded.</summary>
    public string normalShaderName { get; set; } = "";

    /// <summary>A JSON list of material and shader names for the same purpose.</summary>
    public string shaderDicTxt { get; set; } = "";

    /// <summary>The name by which the template lists the part, when its object is called otherwise.</summary>
    public string modelAliasName { get; set; } = "";

    /// <summary>Keeps the bending renderer whatever the scene's type.</summary>
    public bool IgnoreInitRenderType { get; set; }

    /// <summary>False for a piece that is shown and hidden together with its siblings.</summary>
    public bool isIndependent { get; set; } = true;

    public string parentModelName { get; set; } = "";

    /// <summary>The state in which the view begins and to which it resets.</summary>
    public int state_index { get; set; }

    public int current_state_index { get; set; }

    public bool isTranslucent { get; set; }

    /// <summary>The part is shown in the scene.</summary>
    public bool isActive { get; set; }

    public bool isSeleted { get; set; }

    /// <summary>A piece that stands for a part that was cut.</summary>
    public bool isCut { get; set; }

    public bool isPrefix { get; set; }

    public string prefix { get; set; } = "";

    /// <summary>How many menus of the older views ask for the part.</summary>
    public int showNum { get; set; }

    /// <summary>A part of the surroundings, which never lights up.</summary>
    public bool isBackground { get; set; }

    public ModelRenderCtrl? modelRenderCtrl { get; set; }

    public MeshCollider? curMeshCollider { get; set; }

    /// <summary>The part has bones, but none that any animation moves.</summary>
    public bool isNotNeedUnbundling { get; set; }

    /// <summary>The view that the part has joined.</summary>
    public AnatomyModelView? CurrentModelView { get; set; }

    /// <summary>False while the part's state keeps it from being picked.</summary>
    public bool IsCanCtrlCollider { get; set; } = true;

    /// <summary>The part's name for selections and menus.</summary>
    internal string PartName => string.IsNullOrWhiteSpace(modelAliasName) ? Object.Name : modelAliasName;

    public void SetForAnimationModelView(bool isAnimation) => IgnoreInitRenderType = isAnimation;

    public void BecomeFix() => isBackground = true;

    /// <summary>Hands over the types, not the materials.</summary>
    public void CopyState(Model target)
    {
        target._currentVisibleType = _currentVisibleType;
        target._currentSelectType = _currentSelectType;
        target._currentTransType = _currentTransType;
    }

    public ModelStateDefine GetModelState() => new(
        _currentVisibleType == ModelVisibleType.Display,
        _currentSelectType == ModelSelectType.Highlight,
        _currentTransType == ModelTransType.Transparent);

    public void SetModelState(ModelStateDefine state)
    {
        if (state.IsEmpty())
        {
            return;
        }

        if (state.IsHightlight)
        {
            ApplyModel(ModelOperaType.Highlight);
        }

        if (state.IsTransparent)
        {
            ApplyModel(ModelOperaType.Transparent);
        }

        ApplyModel(state.IsVisible ? ModelOperaType.Display : ModelOperaType.Hide);
    }

    public void SetModelVisileState(bool visible) =>
        _currentVisibleType = visible ? ModelVisibleType.Display : ModelVisibleType.Hide;

    public void BecomeDisplay()
    {
        Renderers.SetVisible(true, this);
        SetModelVisileState(true);
        current_state_index = PartState.Shown;
    }

    public void BecomeHide()
    {
        Renderers.SetVisible(false, this);
        SetModelVisileState(false);
        current_state_index = PartState.Hidden;
    }

    /// <summary>Shows this part without its siblings.</summary>
    public void BecomeSingleDisplay()
    {
        Renderers.SetSingleVisible(true);
        SetModelVisileState(true);
    }

    public void BecomeSingleHide()
    {
        Renderers.SetSingleVisible(false);
        SetModelVisileState(false);
    }

    public void BecomeEnableCollider() => SwitchCollider(true);

    public void BecomeDisanableCollider() => SwitchCollider(false);

    private ModelRenderCtrl Renderers => modelRenderCtrl ??= new ModelRenderCtrl(this);

    private void SwitchCollider(bool isOn)
    {
        curMeshCollider ??= Object.Get<MeshCollider>();
        if (curMeshCollider.Alive() is { } collider)
        {
            collider.IsOn = isOn;
        }

        IsCanCtrlCollider = isOn;
    }
}

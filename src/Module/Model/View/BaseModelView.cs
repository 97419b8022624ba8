using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// One model in a scene: its content row, its parts by name, what has to be loaded, and the functions that work on
/// it. The view is also the bus between them: whatever happens to the model arrives here as a message.
/// </summary>
public partial class BaseModelView
{
    private sealed class Counter
    {
        public int Next { get; set; }
    }

    /// <summary>Content by its noun number.</summary>
    public BaseModelView(
        BaseKeltoScene scene, string noun, FunctionID id, int x, int y, int width, int height,
        List<string>? additionalEmergencyList, List<string>? additionalHideModelList)
        : this(scene, id)
    {
        _additionalEmergencyList = additionalEmergencyList ?? [];
        _additionalHideModelList = additionalHideModelList ?? [];
        Noun = noun;
        if (!ReadNounRow())
        {
            return;
        }

        _kevrNoun!.submodelList = DueAdditionalModelsToSubmodelList(_kevrNoun.submodelList) ?? "";
        CreateLoadQueueIfAny();
        SetWindows(x, y, width, height);
    }

    /// <summary>A saved mark. Its load lists follow from the states that the mark holds.</summary>
    public BaseModelView(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, int x, int y, int width, int height,
        List<string>? additionalEmergencyList, List<string>? additionalHideModelList)
        : this(scene, id)
    {
        _additionalEmergencyList = additionalEmergencyList ?? [];
        _additionalHideModelList = additionalHideModelList ?? [];
        IsBookMark = true;
        BookMark = mark;
        SetWindows(x, y, width, height);
        Noun = mark.nounNo ?? "";
        if (string.IsNullOrWhiteSpace(mark.markData))
        {
            _kevrNoun = mark.KevrNoun;
        }
        else
        {
            ReadNounRow();
        }
    }

    /// <summary>The row that the scene brought for its views.</summary>
    public BaseModelView(BaseKeltoScene scene, FunctionID id, int x, int y, int width, int height)
        : this(scene, id)
    {
        _kevrNoun = scene.tempNoun;
        if (_kevrNoun is null)
        {
            ReportMissingNoun();
            return;
        }

        Noun = _kevrNoun.nounNo ?? "";
        CreateLoadQueueIfAny();
        SetWindows(x, y, width, height);
    }

    /// <summary>Some parts of another view's content.</summary>
    public BaseModelView(
        BaseKeltoScene scene, BaseModelView parent, bool isLoadInheritModel, List<string> models, string sceneType,
        FunctionID id, int x, int y, int width, int height)
        : this(scene, id)
    {
        InheritParent = parent;
        IsInheritModelView = true;
        IsLoadInheritModel = isLoadInheritModel;
        Noun = parent.Noun;
        if (!ReadNounRow())
        {
            return;
        }

        _kevrNoun!.submodelList = PartCodes.Write(models.Distinct().Select(name => (name, PartState.Shown)));
        _kevrNoun.sceneType = sceneType;
        if (isLoadInheritModel)
        {
            CreateLoadQueueIfAny();
        }

        SetWindows(x, y, width, height);
    }

    /// <summary>Some parts, with a row of their own that starts as a copy of another view's.</summary>
    public BaseModelView(
        BaseKeltoScene scene, BaseModelView? parent, string models, string sceneType,
        FunctionID id, int x, int y, int width, int height)
        : this(scene, id)
    {
        InheritParent = parent;
        IsInheritModelView = true;
        Noun = (parent?.Noun ?? scene.SceneNoun) + "_Inherit";
        _kevrNoun = parent is null ? new kevr_noun() : GetDeepCopyNoun(parent._kevrNoun);
        if (_kevrNoun is null)
        {
            ReportMissingNoun();
            return;
        }

        _kevrNoun.secondLoad = "";
        _kevrNoun.submodelList = models.Contains(':')
            ? models
            : string.Join(',', models.Split(',').Select(name => $"{name}:{PartState.Shown}"));
        _kevrNoun.sceneType = sceneType;
    }

    private BaseModelView(BaseKeltoScene scene, FunctionID id)
    {
        IndexNo = World.Current.Single<Counter>().Next++;
        Scene = scene;
        Id = id;
        scene.AddModelView(this);
    }

    /// <summary>The ids of the right menu that a menu collected for this view.</summary>
    public string currentRightList { get; set; } = "";

    public int IndexNo { get; }

    public FunctionID Id { get; protected set; }

    /// <summary>The render layer of the view's parts.</summary>
    public int ModelLayer { get; set; } = Layers.Number("Default");

    public bool AssetLoadedFlag { get; private set; }

    /// <summary>The view shows parts of another view's content.</summary>
    public bool IsInheritModelView { get; }

    /// <summary>The inherited view has copies of the parts, which go with it.</summary>
    public bool IsLoadInheritModel { get; }

    public BaseModelView? InheritParent { get; }

    /// <summary>An animation moves the parts: they keep their bending renderers.</summary>
    public bool AnimationFlag { get; set; }

    public bool IsBookMark { get; }

    public MarkerEntity? BookMark { get; }

    public bool ModelDisplaySyntoLoadFlag { get; protected set; }

    /// <summary>Part names from menus get the scene's prefix.</summary>
    public bool IsAddPrefix { get; set; } = true;

    public BaseKeltoScene Scene { get; }

    public string Noun { get; } = "";

    public kevr_noun? _kevrNoun { get; protected set; }

    /// <summary>Which parts belong to the view, and the state in which each begins.</summary>
    public Dictionary<string, int> _CurrentModelData { get; protected set; } = [];

    /// <summary>The parts that have joined.</summary>
    public Dictionary<string, Model> CurrentModelData { get; } = [];

    /// <summary>What was shown at the last look.</summary>
    public List<string> CurrentDisplayModelList { get; } = [];

    public KeltoAssetLoader? AssetLoaderMgr { get; set; }

    public Dictionary<string, ModelStateDefine> SavedModelStates { get; } = [];

    public List<string> _cutAsset { get; } = [];

    public ModelViewState State { get; private set; }

    public List<BaseModelFunction> Functions { get; } = [];

    public ModelOperatorHandle? ModelOperatorHandle { get; protected set; }

    /// <summary>Opens a function that was made for the view; its constructor calls this.</summary>
    public void AddModelFunction(BaseModelFunction function)
    {
        if (!Functions.Contains(function))
        {
            Functions.Add(function);
        }
    }

    public void EnableFunction(FunctionID id) => Functions.Find(function => function.Id == id)?.Enable();

    public void DisableFunction(FunctionID id) => Functions.Find(function => function.Id == id)?.Disable();

    public int GetModelLayer() => ModelLayer;

    public void SetModelLayer(int layer) => ModelLayer = layer;

    public int GetIndexNo() => IndexNo;

    public FunctionID GetFunctionId() => Id;

    public string GetNoun() => Noun;

    public string? GetNounName() => _kevrNoun?.nounName;

    public kevr_noun? GetKevrNoun() => _kevrNoun;

    public Dictionary<string, Model> GetCurrentModelData() => CurrentModelData;

    public List<BaseModelFunction> GetModelFUnctionList() => Functions;

    public BaseKeltoScene GetScene() => Scene;

    public bool IsNeedLoadInheritModel() => IsLoadInheritModel;

    /// <summary>What the scene before left for this one under that name.</summary>
    public object? GetPreScenePara(string name) => Scene.GetPreScenePara(name);

    /// <summary>A part that has joined and still exists.</summary>
    public virtual Model? GetModelByName(string? name) =>
        name is null ? null : CurrentModelData.GetValueOrDefault(name).Alive();

    public override string ToString() => $"{Noun} ({GetType().Name})";

    protected static kevr_noun? GetDeepCopyNoun(kevr_noun? row) => row is null ? null : new kevr_noun
    {
        id = row.id,
        nounNo = row.nounNo,
        camera_params = row.camera_params,
        camParentRot = row.camParentRot,
        camParentPos = row.camParentPos,
        nounName = row.nounName,
        rm_list = row.rm_list,
        rm_layerlist_list = row.rm_layerlist_list,
        rm_repeat = row.rm_repeat,
        collection_b = row.collection_b,
        nounType = row.nounType,
        submodelList = row.submodelList,
        cameraDistance = row.cameraDistance,
        layer_list = row.layer_list,
        secondLoad = row.secondLoad,
        sceneType = row.sceneType,
        business_list = row.business_list,
        function_type = row.function_type,
        is_delete = row.is_delete,
        update_time = row.update_time,
        split_data = row.split_data,
    };

    private bool ReadNounRow()
    {
        _kevrNoun = SceneManagement.instance.GetNounDBData(Noun);
        if (_kevrNoun is null)
        {
            ReportMissingNoun();
            return false;
        }

        if (Scene.tempNoun is { } opened && opened.nounNo == Noun)
        {
            // Opened by another number, the content bears that number's name.
            (_kevrNoun.nounName, _kevrNoun.sceneType) = (opened.nounName, opened.sceneType);
        }

        return true;
    }

    private void ReportMissingNoun() => kelto_log.error_log("因缺少名词，ModelView初始化失败----" + Noun);
}

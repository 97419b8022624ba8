using System.Numerics;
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

    public BaseModelView(ViewDescription view)
    {
        IndexNo = World.Current.Single<Counter>().Next++;
        Scene = view.Scene;
        Id = view.Id;
        Content = view.Content;
        Window = view.Window;
        _additionalEmergencyList = view.EmergencyAssets;
        _additionalHideModelList = view.HiddenParts;
        Noun = Content.NounIn(Scene);
        Scene.AddModelView(this);
        _kevrNoun = Content.RowIn(Scene);
        if (_kevrNoun is null)
        {
            kelto_log.error_log("因缺少名词，ModelView初始化失败----" + Noun);
        }
        else if (Content.HasLoadList)
        {
            _kevrNoun.submodelList = DueAdditionalModelsToSubmodelList(_kevrNoun.submodelList) ?? "";
            CreateLoadQueueIfAny();
        }
    }

    /// <summary>Content by its noun number.</summary>
    public BaseModelView(
        BaseKeltoScene scene, string noun, FunctionID id, int x, int y, int width, int height,
        List<string>? additionalEmergencyList, List<string>? additionalHideModelList)
        : this(new ViewDescription(
            scene, id, new NounContent(noun), default, x, y, width, height, additionalEmergencyList, additionalHideModelList))
    {
    }

    /// <summary>The ids of the right menu that a menu collected for this view.</summary>
    public string currentRightList { get; set; } = "";

    public int IndexNo { get; }

    public FunctionID Id { get; protected set; }

    /// <summary>The render layer of the view's parts.</summary>
    public int ModelLayer { get; set; } = Layers.Number("Default");

    public bool AssetLoadedFlag { get; private set; }

    /// <summary>The view shows parts of another view's content.</summary>
    public bool IsInheritModelView => Content is InheritedParts or SeparateParts;

    /// <summary>The inherited view has copies of the parts, which go with it.</summary>
    public bool IsLoadInheritModel => Content is InheritedParts { AreLoaded: true };

    public BaseModelView? InheritParent => (Content as InheritedParts)?.Parent ?? (Content as SeparateParts)?.Parent;

    /// <summary>An animation moves the parts: they keep their bending renderers.</summary>
    public bool AnimationFlag { get; set; }

    public bool IsBookMark => Content is MarkContent;

    public MarkerEntity? BookMark => (Content as MarkContent)?.Mark;

    public bool ModelDisplaySyntoLoadFlag { get; protected set; }

    /// <summary>Part names from menus get the scene's prefix.</summary>
    public bool IsAddPrefix { get; set; } = true;

    public BaseKeltoScene Scene { get; }

    /// <summary>The parts that panels must not hide: all that are chosen, also while the user hides them.</summary>
    internal virtual IEnumerable<Model> Picked => CurrentModelData.Values.Where(static part => !part.IsGone && part.isSeleted);

    /// <summary>The places that bear names, and how far each name reaches to the right, in heights of the window.</summary>
    internal virtual IEnumerable<(Vector3 Place, float Reach)> NamesBeside(Camera camera) => [];

    /// <summary>How much more room than now the model takes while it moves as nobody can foresee.</summary>
    internal virtual Vector2 Reach => Vector2.One;

    /// <summary>Holds what is seen with the parts while they move, such as an arrow or a chair.</summary>
    internal virtual SceneObject? Things => null;

    /// <summary>Takes a step back or makes it again.</summary>
    internal virtual void Replay(EventRecord step, Action replay) => replay();

    /// <summary>Looks at each pose that the content's movement takes, and at the current one last.</summary>
    internal virtual void ForEachPose(Action look) => look();

    /// <summary>What the view was made for.</summary>
    public ViewContent Content { get; }

    public string Noun { get; }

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

    protected static kevr_noun? GetDeepCopyNoun(kevr_noun? row) => row?.Copy();
}

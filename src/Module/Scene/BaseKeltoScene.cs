using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The base of every screen: content with 3D model views, or a page. A scene owns its root object, views,
/// functions, UI manager and load jobs, and releases them all when it exits.
/// <see cref="SceneManagement.Open"/> builds it and puts it on the stack.
/// </summary>
public partial class BaseKeltoScene
{
    private sealed class Counter
    {
        public int Next { get; set; }
    }

    /// <summary>Content, by its noun number.</summary>
    public BaseKeltoScene(string noun)
        : this(noun, KeltoSceneType.Models)
    {
        DescribeBy(SceneManagement.instance.TakeNounRow(noun));
    }

    /// <summary>Content, by its row.</summary>
    public BaseKeltoScene(kevr_noun row)
        : this(row.nounNo, KeltoSceneType.Models)
    {
        DescribeBy(row);
    }

    /// <summary>A page.</summary>
    public BaseKeltoScene(string noun, string? sceneType)
        : this(noun, KeltoSceneType.NoModels)
    {
        SceneType = sceneType ?? SceneType;
    }

    private BaseKeltoScene(string noun, KeltoSceneType type)
    {
        SceneNoun = noun;
        Type = type;
        IndexNo = World.Current.Single<Counter>().Next++;
        SceneRoot = new SceneObject("Scene:" + noun);
        _assetLoadMgr = new KeltoSceneAssetDownloadAndLoadMgr(this);
        UiManager = new SceneUIManager(this);
        GetPreScenePara();
    }

    public KeltoSceneType Type { get; }

    /// <summary>The program-wide number of this scene; it names the scene's load jobs and timers.</summary>
    public int IndexNo { get; }

    /// <summary>Who has opened it, or the first member after a guest. What is made on it belongs to them.</summary>
    public string Owner { get; internal set; } = UserSystem.Instance.Owner;

    public FunctionID Id { get; } = FunctionID.CurrentScence;

    /// <summary>The noun number of its content, or a page's own name.</summary>
    public string SceneNoun { get; }

    /// <summary>"NULL" marks the base of the stack.</summary>
    public string SceneType { get; protected set; } = "";

    /// <summary>Carries the scene's 3D content.</summary>
    public SceneObject SceneRoot { get; }

    /// <summary>The content row; none for a page.</summary>
    public kevr_noun? tempNoun { get; protected set; }

    public bool IsPlaying { get; private set; }

    /// <summary>What the user sees of it lies on light pages, not on the ground of models.</summary>
    internal virtual bool LiesOnPages => modelViewList.Count == 0;

    /// <summary>Started in the background and not continued yet.</summary>
    public bool IsBackGrouding { get; protected set; }

    public AddScentType StartupType { get; protected set; } = AddScentType.Overlay;

    public bool AllAssetLoadedFlag { get; protected set; }

    public SceneUIManager UiManager { get; }

    public ChangeColorManager ccManager { get; } = new();

    public Dictionary<string, object?> PreSceneParaDic { get; } = [];

    public List<BaseSceneFunction> Functions { get; } = [];

    public List<BaseModelView> modelViewList { get; } = [];

    /// <summary>The scene's own theme is applied.</summary>
    public bool isSetCustomTheme { get; protected set; }

    protected KeltoSceneAssetDownloadAndLoadMgr _assetLoadMgr { get; }

    private List<int> ReverseModelLayerIDs { get; } =
    [
        Layers.Number("ModelViewOne"), Layers.Number("ModelViewTwo"), Layers.Number("ModelViewThree"),
    ];

    public void AddModelView(BaseModelView view)
    {
        if (!modelViewList.Contains(view))
        {
            modelViewList.Add(view);
        }
    }

    public void AddSceneFunction(BaseSceneFunction function)
    {
        if (!Functions.Contains(function))
        {
            Functions.Add(function);
        }
    }

    public BaseSceneFunction? ReturnSceneFunByName(FunctionID fid) => Functions.Find(function => function.Id == fid);

    /// <summary>Functions of model views are found before those of the scene.</summary>
    public BaseFunction? GetFunction(FunctionID fid) =>
        modelViewList.SelectMany(view => view.Functions).FirstOrDefault(function => function.Id == fid)
        ?? (BaseFunction?)ReturnSceneFunByName(fid);

    /// <summary>
    /// The row for a view of the scene, which may change it. The scene's own content isn't read again; opened by
    /// another number, it bears that number's name.
    /// </summary>
    public kevr_noun? GetNounRow(string noun) =>
        tempNoun?.nounNo == noun ? tempNoun.Copy() : SceneManagement.instance.GetNounDBData(noun);

    /// <summary>A render layer of its own for up to three views; the default one afterwards.</summary>
    public virtual int FetchModelLayer()
    {
        if (ReverseModelLayerIDs.Count == 0)
        {
            return Layers.Number("Default");
        }

        int layer = ReverseModelLayerIDs[0];
        ReverseModelLayerIDs.RemoveAt(0);
        return layer;
    }

    /// <summary>Takes over what the scene before left for this one.</summary>
    public void GetPreScenePara() => SceneManagement.instance.GetParaToCurrentScene(PreSceneParaDic);

    public object? GetPreScenePara(string name) => PreSceneParaDic.GetValueOrDefault(name);

    public void RemovePreScenePara(string name) => PreSceneParaDic.Remove(name);

    public void SetPlaying(bool playing)
    {
        if (playing && !IsPlaying)
        {
            QualityManager.SetAppBusy();
        }

        IsPlaying = playing;
    }

    /// <summary>The undo record of a menu; none unless it is a menu of a model view that keeps records.</summary>
    public RecordMenuStateData? SaveMenuStates(FunctionID fid) =>
        (UiManager.RecordMenuDic.GetValueOrDefault(fid) as BaseModelMenuFunction)?.SaveMenuStates();

    public void RestoreMenuStates(RecordMenuStateData record) =>
        (UiManager.RecordMenuDic.GetValueOrDefault(record.MenuId) as BaseModelMenuFunction)?.RestoreMenuStates(record);

    public List<RecordMenuStateData> SaveAllMenuStates() =>
        [.. UiManager.RecordMenuDic.Keys.Select(SaveMenuStates).OfType<RecordMenuStateData>()];

    public void RestoreMenuStates(List<RecordMenuStateData> records) => records.ForEach(RestoreMenuStates);

    /// <summary>Carries the scene's pages; none while it has none.</summary>
    public UiComponent? GetSceneUIPageRoot() => UiManager.UIPageRoot;

    public SceneObject? GetSceneCanvasRoot() => UiManager.UIPanelRoot;

    public override string ToString() => $"{SceneNoun} ({GetType().Name})";

    /// <summary>Menus and part names follow the content in front. A page leaves that of the scene below current.</summary>
    private void MakeContentCurrent()
    {
        if (tempNoun is not null)
        {
            PublicData.instance.kevrNoun = tempNoun;
        }
    }

    private void DescribeBy(kevr_noun? row)
    {
        tempNoun = row;
        SceneType = row?.sceneType ?? "MODELS";
        PublicData.instance.kevrNoun = row;
    }
}

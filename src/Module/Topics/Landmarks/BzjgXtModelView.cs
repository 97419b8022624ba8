using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Bones with their landmarks, structures or forms, and the heart with its chambers. What is tapped, or chosen in the list,
/// is painted on its part and told to the panel and to whoever asks questions about it.
/// </summary>
public partial class BzjgXtModelView : AnatomyModelView
{
    private const string Skeleton = "GG";

    /// <summary>Those who hear of every pick, in their order.</summary>
    private static readonly FunctionID[] listeners = [FunctionID.ChallengeGame, FunctionID.AcuExamOperation, FunctionID.HomeWorkModel];

    private readonly ResBzjgDao _bzjgDao = new ResBzjgDaoImpl();
    private readonly BzjgXtTypeData? _typeInfoData;

    /// <summary>The parts of the skeleton: a structure of these hides no others.</summary>
    private string[] ggList = [];

    private readonly AreaPaint high = new();
    private readonly AreaPaint tip = new();

    private string _initSmNameRgbHigh = "";
    private string _initRgbHigh = "";
    private string _CurSmName = "";
    private string _CurRgbHigh = "";
    private string chosenPick = "";
    private bool _isNeedDefaultHigh = true;
    private bool isSingleInto;

    public BzjgXtModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 screenLocation, int x = 0, int y = 0, int width = 0, int height = 0)
        : this(new ViewDescription(scene, id, new NounContent(noun), screenLocation, x, y, width, height))
    {
    }

    public BzjgXtModelView(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 screenLocation, PPTRkeyMode mode,
        int x = 0, int y = 0, int width = 0, int height = 0,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : this(new ViewDescription(
            scene, id, new MarkContent(mark, mode), screenLocation, x, y, width, height, additionalEmergencyList, additionalHideModelList))
    {
    }

    /// <summary>Some parts, shown with labels. What they are follows from the content that they come from.</summary>
    public BzjgXtModelView(BaseKeltoScene scene, Vector3 screenLocation, AnatomyModelView? parent, string models, string sceneType)
        : this(new ViewDescription(scene, FunctionID.ModelView_Anatomy, new SeparateParts(parent, models, sceneType), screenLocation))
    {
    }

    private BzjgXtModelView(ViewDescription view, string? sceneType = null)
        : base(view) => _typeInfoData = BzjgXtTypeData.Of(sceneType ?? _kevrNoun?.sceneType);

    /// <summary>A structure was picked.</summary>
    public static event Action<Vector3>? OnClickModel
    {
        add => World.Current.Single<Listeners>().Picked += value;
        remove => World.Current.Single<Listeners>().Picked -= value;
    }

    private sealed class Listeners
    {
        public Action<Vector3>? Picked { get; set; }
    }

    /// <summary>The structures of the list beside the model.</summary>
    public List<BZJGXT> _bzjgxtList { get; private init; } = [];

    internal override IEnumerable<Model> Picked => GetModelByName(chosenPick) is { isActive: true } pick ? [pick] : [];

    private string SplitType => _typeInfoData?.SplitType ?? "";

    /// <summary>One structure alone.</summary>
    public static BzjgXtModelView Create(
        BaseKeltoScene scene, AnatomyModelView? parentView, string sceneType, string smName, string rgb,
        List<BZJGXT> BZJGXTList, string type, bool isNeedDefaultHigh)
    {
        string[] skeleton = [.. (KevrTemplateDefined.GetInstance().GetModelsByTemplateName(Skeleton) ?? []).Select(row => row.model_name)];
        var content = new SeparateParts(parentView, PartsOf(smName, rgb, type, skeleton), sceneType);
        return new BzjgXtModelView(new ViewDescription(scene, FunctionID.ModelView_Anatomy, content, RecipeParts.Place), sceneType)
        {
            _initRgbHigh = rgb,
            _initSmNameRgbHigh = smName,
            _bzjgxtList = BZJGXTList,
            _isNeedDefaultHigh = isNeedDefaultHigh,
            isSingleInto = true,
            ggList = skeleton,
        };
    }

    /// <summary>The structure of a saved mark; none when the mark doesn't say which.</summary>
    public static BzjgXtModelView? Create(BaseKeltoScene scene, MarkerEntity mark)
    {
        (string? smName, string? rgb, string? sceneType) = StructureOf(mark);
        if (string.IsNullOrWhiteSpace(smName) || string.IsNullOrWhiteSpace(rgb) || string.IsNullOrWhiteSpace(sceneType))
        {
            return null;
        }

        string type = GetTypeBySceneType(sceneType);
        List<BZJGXT>? list = (ModelMessageDefined.GetInstance().getMenuWithType(smName, type)?.content as BZJGXTContent)?.BZJGXTList;
        BzjgXtModelView view = Create(scene, null, sceneType, smName, rgb, list ?? [], type, false);
        view.currentShowMarker = mark;
        return view;
    }

    /// <summary>Part, colour key and kind of scene of the structure that a mark shows.</summary>
    public static (string? SmName, string? Rgb, string? SceneType) StructureOf(MarkerEntity mark) =>
        mark.btnType is "BONE_SIGN" or "BONE_STRUCTRURE" or "BONE_Form"
            ? (mark.nounNo, mark.note, mark.btnType)
            : (mark.KevrNoun?.nounNo, mark.KevrNoun?.nounType, mark.KevrNoun?.sceneType);

    /// <summary>Only for bones: the heart and textbooks have no marks of single structures.</summary>
    public static string GetTypeBySceneType(string sceneType) => sceneType switch
    {
        "BONE_Form" or "ALL_BONE_Form" => "XT",
        "BONE_SIGN" or "ALL_BONE_SIGN" => "BZ",
        "BONE_STRUCTRURE" or "ALL_BONE_STRUCTRURE" => "JG",
        _ => "",
    };

    /// <summary>The part on which the chosen structure lies.</summary>
    public string GetCurSmName() => string.IsNullOrWhiteSpace(_CurSmName) ? _initSmNameRgbHigh : _CurSmName;

    /// <summary>The colour key of the chosen structure.</summary>
    public string GetRgb() => string.IsNullOrWhiteSpace(_CurSmName) ? _initRgbHigh : _CurRgbHigh;

    public List<BZJGXT> GetSingleMenuList() => _bzjgxtList;

    public List<KevrBzjg>? ReturnKevrBzjgsByPzkName(string name) => _bzjgDao.queryKevrBzjgsByPzk(name, SplitType);

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        PostLoad(ShownNoun);
        if (_isNeedDefaultHigh)
        {
            HighlightFirst();
        }
        else
        {
            if (Scene is LabelKeltoScene { labelMode: LabelMode.ShowLabelMode })
            {
                HighlightFirst();
            }

            ResetOldSelectColor(false);
        }

        SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.FirstUpdateAcuQuestion, null);
        UpdateDisplayModelsListInformation();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.ModelClick: // taps on pick meshes come as the commands below
                break;
            case SceneMessageCMD.CancelSelect:
                ResetOldSelectColor(false);
                break;
            case SceneMessageCMD.Reset:
                Reset();
                break;
            case SceneMessageCMD.BzJgSelect or SceneMessageCMD.CldSelect:
                ChangeSelectColor(para?.ToString() ?? "", false);
                Array.ForEach(listeners, listener => SendMessageInModelView(Id, listener, cmd, para));
                break;
            case SceneMessageCMD.BzjgSelectByUi:
                ChangeSelectByBtn(para as BZJGXT);
                break;
            default:
                base.ReceiveMessage(source, cmd, para);
                break;
        }
    }

    public override void Reset()
    {
        base.Reset();
        PostLoad(ShownNoun);
        ResetOldSelectColor(false);
        HighlightFirst();
    }

    public override void Exit()
    {
        high.Clear(false);
        tip.Clear(false);
        base.Exit();
    }

    /// <summary>A hip bone comes in three parts; what is no bone brings the parts that its row names. All come with their pick meshes.</summary>
    private static string PartsOf(string smName, string rgb, string type, string[] skeleton)
    {
        string parts = smName;
        foreach (string side in new[] { "_L", "_R" }.Where(side => smName.Contains("KuanGu") && smName.Contains(side)))
        {
            parts = $"KuanGu_QiaGu{side},KuanGu_ChiGu{side},KuanGu_ZuoGu{side}";
        }

        var rows = new ResBzjgDaoImpl();
        if (!skeleton.Contains(smName) && rows.queryKevrBzjg(null, smName, rgb, type)?.Find(row => row.sm_name == smName) is { } own)
        {
            parts = own.load_model_list;
        }

        return string.Join(',', Names(parts).Concat(Names(rows.querypzkBySmName(parts, type, true))));
    }

    private string ShownNoun => _kevrNoun is { nounNo: { Length: > 0 } noun } ? noun : _initSmNameRgbHigh;

    private void HighlightFirst() => InitHighRgbModel(_initSmNameRgbHigh, SplitType, _initRgbHigh);
}

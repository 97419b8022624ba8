using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The model view of all anatomy content: parts that are selected, hidden, faded, dyed and moved, with every step
/// undone and redone.
/// </summary>
public partial class AnatomyModelView : BaseModelView
{
    public AnatomyModelView(ViewDescription view)
        : base(view)
    {
        ModelDisplaySyntoLoadFlag = view.Content is not (SeparateParts or InheritedParts { AreLoaded: false });
        currentShowMarker = BookMark;
        switch (view.Content)
        {
            case MarkContent content:
                RestoreMark(content.Mark, content.Mode);
                break;
            case SeparateParts content:
                InheritParts(content);
                break;
            default:
                ReadPartTable();
                break;
        }

        ScrrenLocation = view.Place;
        InitModelParent();
        SelectManager = new ModelSelectManager(this);
        if (IsBookMark)
        {
            CreateCutModelDownloadandLoadList();
            LogPartCount();
        }
    }

    /// <summary>Content by its noun number.</summary>
    public AnatomyModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 screenLocation,
        int x = 0, int y = 0, int width = 0, int height = 0,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : this(new ViewDescription(
            scene, id, new NounContent(noun), screenLocation, x, y, width, height,
            additionalEmergencyList, additionalHideModelList))
    {
    }

    /// <summary>A saved mark.</summary>
    public AnatomyModelView(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 screenLocation, PPTRkeyMode mode,
        int x = 0, int y = 0, int width = 0, int height = 0,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : this(new ViewDescription(
            scene, id, new MarkContent(mark, mode), screenLocation, x, y, width, height,
            additionalEmergencyList, additionalHideModelList))
    {
    }

    /// <summary>The row that the scene brought for its views.</summary>
    public AnatomyModelView(
        BaseKeltoScene scene, FunctionID id, Vector3 screenLocation, int x = 0, int y = 0, int width = 0, int height = 0)
        : this(new ViewDescription(scene, id, new SceneContent(), screenLocation, x, y, width, height))
    {
    }

    /// <summary>Some parts of another view's content.</summary>
    public AnatomyModelView(
        BaseKeltoScene scene, Vector3 screenLocation, AnatomyModelView parent, bool isLoadInheritModel,
        List<string> models, string sceneType, FunctionID id, int x = 0, int y = 0, int width = 0, int height = 0)
        : this(new ViewDescription(
            scene, id, new InheritedParts(parent, isLoadInheritModel, models, sceneType), screenLocation,
            x, y, width, height))
    {
    }

    /// <summary>Some parts, loaded anew with a row of their own. Such a view takes the whole screen.</summary>
    public AnatomyModelView(
        BaseKeltoScene scene, Vector3 screenLocation, AnatomyModelView? parent, string models, string sceneType,
        FunctionID id, int x = 0, int y = 0, int width = 0, int height = 0)
        : this(new ViewDescription(scene, id, new SeparateParts(parent, models, sceneType), screenLocation))
    {
    }

    public MarkerEntity? currentShowMarker { get; protected set; }

    /// <summary>Where the view's node stands at first.</summary>
    public Vector3 ScrrenLocation { get; }

    /// <summary>The record of an older mark.</summary>
    public allMarkCompress allmark { get; private set; } = new();

    public ModelSelectManager SelectManager { get; }

    /// <summary>The part under the cursor.</summary>
    public string CursorOverModel { get; private set; } = "";

    /// <summary>The last step of selection; undo starts from it.</summary>
    public KeltoSelectInformation LastSelection { get; private set; } = Nothing;

    public KeltoSelectInformation CurrentSelection { get; } = Nothing;

    /// <summary>Parts that neither show nor hide, because something else manages them.</summary>
    public List<string>? IgnoreOperaModelNameList { get; set; }

    public string TempAddModelDisplay { get; set; } = "";

    public NoModelTipState NoModelTipState { get; set; }

    /// <summary>The parts of the last template that belong to a group.</summary>
    public List<Model> NoIndependicesModelList { get; } = [];

    private static KeltoSelectInformation Nothing => new(KeltoSelectType.None, "");

    public virtual void EventRegister(bool enable)
    {
    }

    public virtual void UIPanel(bool visible)
    {
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        ResetDisplay();
        ResetCamera();
    }

    public override void ResetCamera()
    {
        base.ResetCamera();
        if (IsInheritModelView)
        {
            ChangeCameraIfAny(_kevrNoun?.camera_params, false);
        }
        else if (IsBookMark)
        {
            ResetToMark();
        }
        else
        {
            bool isMirrored = KeltoAcuSettingDefined.GetJlSide(_kevrNoun?.sceneType ?? "") == 1;
            ChangeCameraIfAny(_kevrNoun?.camera_params, isMirrored);
        }
    }

    public override void Reset()
    {
        base.Reset();
        LastSelection = Nothing;
        SelectManager.Reset();
        UpdateDisplayModelsListInformation();
    }

    public override void Exit()
    {
        if (CurrentDisplayModelList.Count == 0)
        {
            ShowNoModelPicture(false);
        }

        // Parts of a view that was never on the screen don't hear of their end, and would stay in the older selection.
        ModelControll.instance?.selection_scene_model_name.RemoveAll(part => part.CurrentModelView == this);
        base.Exit();
    }

    public KeltoSelectInformation GetLastSelect() => LastSelection;

    public KeltoSelectInformation GetCurrentSelect() => CurrentSelection;

    /// <summary>Lets a subclass adjust its objects in the scene.</summary>
    protected virtual void OverrideModelSetting()
    {
    }

    private void ChangeCameraIfAny(string? parameters, bool mirror)
    {
        if (!string.IsNullOrEmpty(parameters))
        {
            ChangeCamera(parameters, mirror);
        }
    }

    private void InitModelParent()
    {
        ModelOperatorHandle = new ModelOperatorHandle(Scene, ScrrenLocation.X, ScrrenLocation.Y, ScrrenLocation.Z);
        ResetCamera();
        OverrideModelSetting();
    }

    private void CheckDisplayModelsZero()
    {
        if (NoModelTipState == NoModelTipState.Show)
        {
            ShowNoModelPicture(CurrentDisplayModelList.Count == 0);
        }
    }

    private static void ShowNoModelPicture(bool isShown)
    {
        if (UIFunction.instance?.ImageNoModel.Alive() is { } picture)
        {
            picture.IsOn = isShown;
        }
    }
}

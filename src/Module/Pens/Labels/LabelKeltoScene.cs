/*
 * Sets up a scene for labels in two stages. A constructor picks the model view from the scene
 * type, and SceneBuild then adds the functions that work on it: gestures, labels and notes. The
 * presence of _markerEntity separates a saved mark from new labels throughout, and the same type
 * sets decide both the kind of model view and the kind of label function, so a new type has to be
 * added with both in mind.
 */
namespace Kelto.Module;

/// <summary>The scene in which labels are placed on a model, and in which those of a saved mark are read and changed.</summary>
public sealed class LabelKeltoScene : RecipeScene
{
    /// <summary>
    /// Types that get a LabelModelView. Matching in these sets is exact, so case and the odd
    /// spellings count: "Models" would not match.
    /// </summary>
    private static readonly HashSet<string> anatomy = ["MODELS", "KEVR_MODELS", "Oral", "DetailSystem", "LCJP_MODELS"];

    private static readonly HashSet<string> landmarks = ["CLD", "ALL_BONE_Form", "ALL_BONE_STRUCTRURE", "ALL_BONE_SIGN"];

    /// <summary>
    /// Used for marks in their constructor and for the choice of label function; new labels on
    /// these types come with a structure, colour and type of their own.
    /// </summary>
    private static readonly HashSet<string> singleLandmark = ["BONE_STRUCTRURE", "BONE_SIGN", "BONE_Form"];

    /// <summary>
    /// Null when the type is in no fitting set; SceneBuild then adds no functions.
    /// </summary>
    private readonly AnatomyModelView? _labelModelView;
    private readonly MarkerEntity? _markerEntity;
    private readonly LabelMode _currentLabelMode;

    /// <summary>New labels on what a view shows.</summary>
    public LabelKeltoScene(string noun, string sceneType, AnatomyModelView parent, LabelMode mode, PPTRkeyMode pptRkeyMode)
        : base(noun, sceneType, pptRkeyMode)
    {
        _currentLabelMode = mode;
        // Single landmarks aren't handled here: "BONE_SIGN" would give null, as this constructor
        // lacks the details that BzjgXtModelView.Create takes.
        _labelModelView = anatomy.Contains(sceneType) ? new LabelModelView(this, parent, sceneType)
            : landmarks.Contains(sceneType) ? new BzjgXtModelView(this, RecipeParts.Place, parent, parent.GetSubmodelListByModelView(), sceneType)
            : null;
    }

    /// <summary>A saved mark. The type counts for marks of single landmarks, which no content row describes.</summary>
    public LabelKeltoScene(MarkerEntity mark, LabelMode mode, string sceneType, PPTRkeyMode pptRkeyMode)
        : base(mark.nounNo, sceneType.Length > 0 ? sceneType : TypeOf(mark), pptRkeyMode)
    {
        (_markerEntity, _currentLabelMode) = (mark, mode);
        // Tests SceneType rather than the parameter, which may be empty and replaced by TypeOf. If
        // Create finds no view for a single landmark, a LabelModelView takes its place; the label
        // function is still BzJgLabelFunction, which then names new labels after parts.
        _labelModelView = anatomy.Contains(SceneType) ? new LabelModelView(this, mark)
            : landmarks.Contains(SceneType)
                ? new BzjgXtModelView(this, mark, FunctionID.ModelView_Anatomy, RecipeParts.Place, PPTRkeyMode.None)
            : singleLandmark.Contains(SceneType) ? BzjgXtModelView.Create(this, mark) ?? (AnatomyModelView)new LabelModelView(this, mark)
            : null;
    }

    /// <summary>New labels on a single landmark.</summary>
    public LabelKeltoScene(
        string noun, string sceneType, AnatomyModelView parent, string structure, string colour, string type, LabelMode mode,
        bool isDefaultHigh, PPTRkeyMode pptRkeyMode)
        : base(noun, sceneType, pptRkeyMode)
    {
        _currentLabelMode = mode;
        _labelModelView = BzjgXtModelView.Create(this, parent, sceneType, structure, colour, [], type, isDefaultHigh);
    }

    public LabelMode labelMode => _currentLabelMode;

    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType("Scene error :the nonu is not a whole bzjgxt type!", "MODELS");
        if (_labelModelView is { } view)
        {
            AddFunctions(view);
        }

        // Added even without a model view, so the scene can still be left.
        AddExit(ExitMode.removeToLastPage);
    }

    /// <summary>
    /// The mark's own noun comes first; the database is asked only if that has no type.
    /// </summary>
    private static string TypeOf(MarkerEntity mark) =>
        mark.KevrNoun?.sceneType ?? SceneManagement.instance.GetNounDBData(mark.nounNo)?.sceneType ?? "";

    /// <summary>
    /// The new objects are discarded here, so it is their constructors that must tie them to the
    /// view.
    /// </summary>
    private void AddFunctions(AnatomyModelView view)
    {
        // True for a saved mark, whose model may be moved at once.
        bool isShown = _markerEntity is not null;
        view.AddAR();
        _ = new RotationFunction(view, FunctionID.Rotation, isShown); // new labels need a model that rests
        _ = new ZoomFunction(view, FunctionID.Zoom, isShown, RecipeParts.NearDepth);
        _ = new PanFunction(view, FunctionID.Pan, isShown);
        AddLabels(view);
        // With a mark the note function receives it; otherwise it starts without one.
        _ = _markerEntity is { } mark
            ? new NoteEditFunction(view, mark, FunctionID.NoteEdit, FolderType.Atlast, false)
            : new NoteEditFunction(view, FunctionID.NoteEdit, FolderType.Atlast, false);
    }

    private void AddLabels(AnatomyModelView view)
    {
        bool isAR = ARFunction.IsARModel;
        // Covers both landmark sets, since a single landmark needs the same naming and outlines as
        // a whole group.
        bool isLandmark = landmarks.Contains(SceneType) || singleLandmark.Contains(SceneType);
        if (_markerEntity is not { } mark)
        {
            // The cast gives both branches a common type; neither receives a mark, so
            // CurrentShowMarker stays null.
            _ = isLandmark
                ? new BzJgLabelFunction(view, FunctionID.Label, true, _currentLabelMode, isAR, pptRkeyMode)
                : (BaseLabelFunction)new ModelLabelFunction(view, FunctionID.Label, true, _currentLabelMode, isAR, pptRkeyMode);
        }
        else if (isLandmark)
        {
            _ = new BzJgLabelFunction(view, FunctionID.Label, true, _currentLabelMode, mark, isAR, pptRkeyMode);
            // Accompanies the labels of saved landmark marks only; new labels and anatomy marks do
            // without it.
            _ = new OutLineFunction(view, FunctionID.All, true);
        }
        else
        {
            _ = new ModelLabelFunction(view, FunctionID.Label, true, _currentLabelMode, mark, isAR, pptRkeyMode);
        }
    }
}

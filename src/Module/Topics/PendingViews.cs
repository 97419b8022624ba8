/*
 * Gives the content of each topic its own view type on top of PendingView, with AnimationModelView
 * as a shared base for three of them. A view reaches PendingView in one of three ways: by noun and
 * id, by a MarkerEntity with a mode, or by a parent view with models and a scene type. Values
 * beyond these are kept in read-only properties. Where the constructors are private, the static
 * Create is the way in from outside.
 */
using System.Numerics;

namespace Kelto.Module;

/// <summary>Plays the timeline of its content.</summary>
public class AnimationModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, string initHighJrName)
    : PendingView(scene, noun, id, place)
{
    /// <summary>The model that is highlighted at the start.</summary>
    public string InitHighJrName { get; } = initHighJrName;

    /// <summary>Colliders stay as they are while the animation runs.</summary>
    public bool IsIgnoreBakeMesh { get; set; }

    /// <summary>
    /// Takes the noun from the scene and fixes the id and the place, so a caller gives only the
    /// model to highlight. The result is a plain AnimationModelView, not one of the derived types.
    /// </summary>
    public static AnimationModelView Of(BaseKeltoScene scene, string initHighJrName) =>
        new(scene, scene.SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, initHighJrName);
}

public sealed class BuildingUpBodyModelView(
    BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, string initHighJrName)
    : AnimationModelView(scene, noun, id, place, initHighJrName);

public sealed class ClinicalModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, PPTRkeyMode mode)
    : AnimationModelView(scene, noun, id, place, "")
{
    /// <summary>
    /// Kept here because the constructor of AnimationModelView takes no mode; the base never
    /// receives this value.
    /// </summary>
    public PPTRkeyMode pptRkeyMode { get; } = mode;
}

public sealed class PhasesAnimationModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : AnimationModelView(scene, noun, id, place, "");

public sealed class FreeAnimModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);

public sealed class DeepMotionModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);

public sealed class QzdModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);

/// <summary>
/// Built from a parent view and a models string, so its constructor takes neither a noun nor a
/// FunctionID. The row may be null, and curQzdInfo then stays null.
/// </summary>
public sealed class SingleQzdModelView(
    BaseKeltoScene scene, Vector3 place, AnatomyModelView? parent, string models, string sceneType, kevr_rgb? row,
    string muscles)
    : PendingView(scene, place, parent, models, sceneType)
{
    public kevr_rgb? curQzdInfo { get; } = row;

    public string Muscles { get; } = muscles;
}

public sealed class PSJModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);

/// <summary>
/// A call with only the first four arguments gets ShowCfdType.None and null triggers. Readers of
/// Triggers must therefore expect null, which is not the same as an empty list.
/// </summary>
public sealed class CFDModelViewV2(
    BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, ShowCfdType showType = ShowCfdType.None,
    List<trigger_submodel>? triggers = null)
    : PendingView(scene, noun, id, place)
{
    public ShowCfdType CurShowCfdType { get; } = showType;

    public List<trigger_submodel>? Triggers { get; } = triggers;
}

/// <summary>Ultrasound: the body with its probe positions.</summary>
public sealed class JGCSModelView : PendingView
{
    /// <summary>
    /// Private, so code outside must go through Create, which picks the base constructor that works
    /// by noun.
    /// </summary>
    private JGCSModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
        : base(scene, noun, id, place)
    {
    }

    public static JGCSModelView Create(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place) =>
        new(scene, noun, id, place);
}

public sealed class JGCSSecondModelView : PendingView
{
    private JGCSSecondModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
        : base(scene, noun, id, place)
    {
    }

    public static JGCSSecondModelView Create(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, List<string> emergency, List<string> hidden) =>
        new(scene, noun, id, place);
}

public sealed class OralPouMianModelView : PendingView
{
    public OralPouMianModelView(BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 place, PPTRkeyMode mode)
        : base(scene, mark, id, place, mode)
    {
    }

    /// <summary>
    /// Rows starts as an empty list and is replaced only after the base constructor has returned,
    /// so code that runs inside the base constructor still sees no rows. Afterwards it is the
    /// caller's own list, not a copy. A view made from a mark keeps the empty list.
    /// </summary>
    public OralPouMianModelView(
        BaseKeltoScene scene, Vector3 place, AnatomyModelView? parent, string models, string sceneType,
        List<res_oral_poumian> rows)
        : base(scene, place, parent, models, sceneType) => Rows = rows;

    public List<res_oral_poumian> Rows { get; } = [];
}

public sealed class CirculatorySystemModelView : PendingView
{
    private CirculatorySystemModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
        : base(scene, noun, id, place)
    {
    }

    private CirculatorySystemModelView(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 place, PPTRkeyMode mode)
        : base(scene, mark, id, place, mode)
    {
    }

    public static CirculatorySystemModelView Create(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place) =>
        new(scene, noun, id, place);

    /// <summary>
    /// The second argument decides between the overloads: a string opens by noun, a MarkerEntity
    /// opens a mark and needs the mode as well.
    /// </summary>
    public static CirculatorySystemModelView Create(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 place, PPTRkeyMode mode) =>
        new(scene, mark, id, place, mode);
}

public sealed class CranialNerveModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);

public sealed class GJYDModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);

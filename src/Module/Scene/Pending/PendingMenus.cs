/*
 * Declares menu and page functions that add settings but no behaviour: each hands its view or
 * scene, its id and its active flag to PendingFunction or PendingSceneFunction. Settings given to
 * a constructor are copied into properties, and the others start at their defaults until a caller
 * sets them. The table of study layers at the end is no such function, but shared state reached
 * through the current World.
 */
using Kelto.Engine;

namespace Kelto.Module;

public sealed class LeftMenuFunction(BaseModelView view, FunctionID fid, bool active, bool isPPTMode)
    : PendingFunction(view, fid, active)
{
    public bool isPPTMode { get; set; } = isPPTMode;

    public bool isHidePartUI { get; set; }
}

/// <summary>
/// Here active comes last, while LeftMenuFunction takes it before its own flag; both are bool, so
/// swapped arguments still compile.
/// </summary>
public sealed class RecordFunction(BaseModelView view, FunctionID fid, bool uiInOtherPlace, bool active)
    : PendingFunction(view, fid, active)
{
    public bool UiInOtherPlace { get; set; } = uiInOtherPlace;
}

/// <summary>The menu of systems and layers.</summary>
public sealed class RightMenu3D(
    BaseModelView view, FunctionID fid, bool active, RightMenu3D.MenuType menuType, RightMenu3D.MenuLayout layout)
    : PendingFunction(view, fid, active)
{
    public enum MenuType
    {
        Layer,
        noLayer,
        EmptyLayer,
    }

    public enum MenuLayout
    {
        Default,
        AcuExam,
    }

    public MenuType Type { get; } = menuType;

    public MenuLayout Layout { get; } = layout;

    /// <summary>
    /// Starts false and may change later, unlike Type and Layout, which have no setter and stay as
    /// constructed.
    /// </summary>
    public bool isEnableRightMenuBtn { get; set; }
}

public sealed class TopParentChildLevelMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class StudyEdgeTipFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class BuildingUpBodyFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class StudyModelDetailFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PendingSceneFunction(scene, fid, active);

public sealed class StudyModelDirectoryFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PendingSceneFunction(scene, fid, active);

public sealed class TitleFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active)
{
    public bool DefaultSetNounName { get; set; }

    public string DefaultName { get; set; } = "";
}

/// <summary>The study mode's table of layers.</summary>
public sealed class StudyLayerDefined
{
    public object? curStudyInfo { get; set; }

    /// <summary>
    /// The instance comes from the current World and not from a static field, so the study info
    /// seen here depends on which World is current.
    /// </summary>
    public static StudyLayerDefined GetInstance() => World.Current.Single<StudyLayerDefined>();
}

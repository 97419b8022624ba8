/*
 * Carries the arguments of study menus, chapter pages, exam options and notes to their Pending
 * base classes, and keeps what those bases are not given, such as a mode, a folder or a MenuData.
 * Functions on a model take a BaseModelView, pages and scene functions a BaseKeltoScene. MenuData
 * is the catalogue entry handed from whoever opens a page to the page itself. ExamDefined is
 * reached through the current World.
 */
using Kelto.Engine;

namespace Kelto.Module;

public sealed class AcuLeftMenuFunction(
    BaseModelView view, FunctionID fid, AcuLeftType type, bool active, bool isPPTMode)
    : PendingFunction(view, fid, active)
{
    /// <summary>
    /// Starts from the constructor's argument and can be changed afterwards, which the base class
    /// is not told.
    /// </summary>
    public AcuLeftType Type { get; set; } = type;

    public bool isPPTMode { get; set; } = isPPTMode;

    /// <summary>
    /// Not a constructor argument: it is false until a caller sets it.
    /// </summary>
    public bool isHideHelpBtn { get; set; }
}

public enum AcuLeftType
{
    /// <summary>
    /// Being first it has the value 0, so an unset AcuLeftType reads as Default.
    /// </summary>
    Default,
    JML,
    erxue,
    erkuo,
    AcuDong,
    Plus,
}

public sealed class TextBookLeftMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class TextBookGXBzJgQzdPsjLeftMenu(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

public sealed class ChapterFunction(BaseKeltoScene scene, FunctionID fid, MenuData data, bool active)
    : PendingPage(scene, fid, active)
{
    public MenuData Data { get; set; } = data;
}

public sealed class TextBookChapterFunction(BaseKeltoScene scene, FunctionID fid, MenuData data, bool active)
    : PendingPage(scene, fid, active)
{
    public MenuData Data { get; set; } = data;
}

public sealed class ErrorChapterFunction(BaseKeltoScene scene, FunctionID fid, MenuData data, bool active)
    : PendingPage(scene, fid, active)
{
    public MenuData Data { get; set; } = data;
}

public sealed class ExamOptionControllerFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PendingSceneFunction(scene, fid, active);

public sealed class ExamOptionUIFunction(BaseKeltoScene scene, FunctionID fid, ExamOptionMode mode, bool active)
    : PendingPage(scene, fid, active)
{
    public ExamOptionMode Mode { get; set; } = mode;
}

public enum ExamOptionMode
{
    /// <summary>
    /// The value 0, which an unset mode has.
    /// </summary>
    Normal,
    Error,
}

/// <summary>The data of the exercises.</summary>
public sealed class ExamDefined
{
    /// <summary>
    /// Asks the current World on each call and keeps no static reference of its own.
    /// </summary>
    public static ExamDefined GetInstance() => World.Current.Single<ExamDefined>();

    /// <summary>Drops the loaded chapters.</summary>
    public void Exit()
    {
    }
}

public sealed class MyNotePageFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PendingPage(scene, fid, active);

public sealed class NoteEditFunction : PendingFunction
{
    /// <summary>
    /// Leaves Mark null, which tells a note without a marker from one opened on a marker.
    /// </summary>
    public NoteEditFunction(BaseModelView view, FunctionID fid, FolderType folder, bool active)
        : base(view, fid, active) => Folder = folder;

    /// <summary>
    /// Runs the shorter constructor first, so Folder is set there, and then adds the marker.
    /// </summary>
    public NoteEditFunction(BaseModelView view, MarkerEntity mark, FunctionID fid, FolderType folder, bool active)
        : this(view, fid, folder, active) => Mark = mark;

    public FolderType Folder { get; }

    public MarkerEntity? Mark { get; }
}

public enum FolderType
{
    Note,
    Atlas,
}

public sealed class MyNoteReadFunction(BaseModelView view, MarkerEntity mark, FunctionID fid, bool active)
    : PendingFunction(view, fid, active)
{
    public MarkerEntity Mark { get; set; } = mark;
}

/// <summary>An entry of the catalogue.</summary>
public sealed class MenuData
{
    /// <summary>
    /// Identifies the content: a question bank puts its number here, and a textbook's chapters are
    /// loaded by it. The three texts start empty, so a caller may fill only this one.
    /// </summary>
    public string app_id { get; set; } = "";

    public string model_name { get; set; } = "";

    public string type_name { get; set; } = "";
}

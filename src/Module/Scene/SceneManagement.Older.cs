/*
 * Forwards the older framework's state, events and operations to one OlderScenes object, so that
 * callers need to know only SceneManagement. The first instance member used here creates that
 * object and hands it this manager; later calls reach the same one, and so share its state. The
 * scenes, canvases and flags are read from it on each access and not kept here. A change in
 * behaviour therefore belongs in OlderScenes, while a changed signature has to be matched here.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The older framework, <see cref="OlderScenes"/>, by the names that others know.</summary>
public sealed partial class SceneManagement
{
    /// <summary>
    /// Null until Older is first read; go through the property, since reading the field directly
    /// can find nothing.
    /// </summary>
    private OlderScenes? older;

    /// <summary>
    /// The field is set only after the constructor returns. A constructor that read Older on the
    /// manager it is given would still find null and start building another.
    /// </summary>
    public OlderScenes Older => older ??= new OlderScenes(this);

    /// <summary>
    /// Handlers are stored in OlderScenes, so this class can't raise the event itself. Even a
    /// removal creates the object if nothing has used it yet.
    /// </summary>
    public event Action<string, Action>? OnInitSubmodel
    {
        add => Older.OnInitSubmodel += value;
        remove => Older.OnInitSubmodel -= value;
    }

    public event Action<string, string>? OnInitMoudleController
    {
        add => Older.OnInitMoudleController += value;
        remove => Older.OnInitMoudleController -= value;
    }

    public KeltoScene? CurrentMainScene => Older.CurrentMainScene;

    public KeltoScene? CurrentSubScene => Older.CurrentSubScene;

    public KeltoScene? CurrentThirdSubScene => Older.CurrentThirdSubScene;

    public bool IsAutoSelectRotateCenterEnabled => Older.IsAutoSelectRotateCenterEnabled;

    public kevr_noun? OldSceneExitAndSetNewSceneType(string noun) => Older.OldSceneExitAndSetNewSceneType(noun);

    public void ExitOLdScene(string newSceneType) => Older.ExitOLdScene(newSceneType);

    /// <summary>
    /// Created hooks this method to SystemManager.OnHomeBack and Destroyed unhooks it, so it also
    /// runs without a direct call and must keep a signature that fits that event.
    /// </summary>
    public void ExitOldSceneOnHomeBack() => Older.ExitOldSceneOnHomeBack();

    public kevr_noun? SetSceneType(string noun) => Older.SetSceneType(noun);

    public void SetSceneType(kevr_noun row) => Older.SetSceneType(row);

    public void SetCurrentMainScene(string name, string type) => Older.SetCurrentMainScene(name, type);

    public void SetCurrentSubScene(string name, string type) => Older.SetCurrentSubScene(name, type);

    public void SetCurrentThirdSubScene(string name, string type) => Older.SetCurrentThirdSubScene(name, type);

    public void ClearCurrentMainScene() => Older.ClearCurrentMainScene();

    public void ClearCurrentSubScene() => Older.ClearCurrentSubScene();

    public void ClearCurrentThirdSubScene() => Older.ClearCurrentThirdSubScene();

    public SceneObject? MainCanvas
    {
        get => Older.MainCanvas;
        set => Older.MainCanvas = value;
    }

    /// <summary>
    /// Without a setter the array can't be exchanged from here, and its entries may be null, so
    /// check each before use.
    /// </summary>
    public SceneObject?[] CFDCanvas => Older.CFDCanvas;

    public SceneObject?[] ACUCanvas => Older.ACUCanvas;

    public SceneObject?[] KAYACanvas => Older.KAYACanvas;

    public SceneObject?[] CanvasPEWABottom => Older.CanvasPEWABottom;

    public SceneObject? GXBZCtrl
    {
        get => Older.GXBZCtrl;
        set => Older.GXBZCtrl = value;
    }

    public SceneObject? ACUCtrl
    {
        get => Older.ACUCtrl;
        set => Older.ACUCtrl = value;
    }

    public SceneObject? KAYACtrl
    {
        get => Older.KAYACtrl;
        set => Older.KAYACtrl = value;
    }

    public SceneObject? PEWACtr
    {
        get => Older.PEWACtr;
        set => Older.PEWACtr = value;
    }

    public void SetMainCanvasActive(bool isActive) => Older.SetMainCanvasActive(isActive);

    public void initMainCanvas() => Older.initMainCanvas();

    public void SetKevrHideBtnState(bool isactive) => Older.SetKevrHideBtnState(isactive);

    public bool isSetCameraInChangeView => Older.isSetCameraInChangeView;

    public bool isNeedXiaoRenInChangeView => Older.isNeedXiaoRenInChangeView;

    public bool isNeedRightMenuInChangeView => Older.isNeedRightMenuInChangeView;

    public bool isNeedLeftMenuInChangeView => Older.isNeedLeftMenuInChangeView;

    public bool isNeedShotInChangeView => Older.isNeedShotInChangeView;

    public void ChangeView(string noun, Action? afterLoaded = null) => Older.ChangeView(noun, afterLoaded);

    /// <summary>
    /// Six bools follow one another and are passed on by position: two swapped here would still
    /// compile and switch the wrong things.
    /// </summary>
    public void ChangeView(
        string noun, bool isSetCamera, bool isNeedXiaoRen, bool isNeedRightMenu, bool isNeedLeftMenu, bool isNeedShot, bool isNeedBookMark, Action? afterLoaded) =>
        Older.ChangeView(noun, isSetCamera, isNeedXiaoRen, isNeedRightMenu, isNeedLeftMenu, isNeedShot, isNeedBookMark, afterLoaded);

    public void ChangeView(
        kevr_noun row, bool isSetCamera, bool isNeedXiaoRen, bool isNeedRightMenu, bool isNeedLeftMenu, bool isNeedShot, bool isNeedBookMark, Action? afterLoaded) =>
        Older.ChangeView(row, isSetCamera, isNeedXiaoRen, isNeedRightMenu, isNeedLeftMenu, isNeedShot, isNeedBookMark, afterLoaded);

    public void Unload() => Older.Unload();

    /// <summary>
    /// Static on both sides, so calling it doesn't create the OlderScenes object.
    /// </summary>
    public static void InitBuWeiLayerMenu() => OlderScenes.InitBuWeiLayerMenu();
}

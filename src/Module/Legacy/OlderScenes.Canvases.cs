using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The canvases between which the older framework switches. Each controller sets its own; content whose canvas isn't
/// there takes the main one.
/// </summary>
public sealed partial class OlderScenes
{
    /// <summary>In these a tap picks a detail, not a part.</summary>
    private static readonly HashSet<string> detailTypes = ["ALL_START_STOP", "ALL_BONE_STRUCTRURE", "ALL_BONE_SIGN", "ALL_BONE_Form"];

    /// <summary>A controller has switched the main canvas off and shows the content in its own.</summary>
    private bool HasOwnCanvas => MainCanvas.Alive() is { IsOn: false };

    public SceneObject? MainCanvas { get; set; }

    /// <summary>For every edition, then for the second anatomy edition too.</summary>
    public SceneObject?[] CFDCanvas { get; } = new SceneObject?[2];

    public SceneObject?[] ACUCanvas { get; } = new SceneObject?[2];

    public SceneObject?[] KAYACanvas { get; } = new SceneObject?[2];

    public SceneObject?[] CanvasPEWABottom { get; } = new SceneObject?[2];

    public SceneObject? GXBZCtrl { get; set; }

    public SceneObject? ACUCtrl { get; set; }

    public SceneObject? KAYACtrl { get; set; }

    public SceneObject? PEWACtr { get; set; }

    public void SetMainCanvasActive(bool isActive) => MainCanvas.Alive()?.IsOn = isActive;

    /// <summary>The main canvas as a main scene begins.</summary>
    public void initMainCanvas()
    {
        UIFunction? canvas = UIFunction.instance;
        canvas?.ResetCursorMode();
        canvas?.CloseQuickHide();
        canvas?.Canvas_publicTools.Alive()?.IsOn = false;
        int editions = InitConfigHandler._currApp == EditionIds.Molk ? 2 : 1;
        foreach (SceneObject?[] others in (SceneObject?[][])[CFDCanvas, ACUCanvas, KAYACanvas, CanvasPEWABottom])
        {
            Array.ForEach(others[..editions], other => other.Alive()?.IsOn = false);
        }

        CameraSynchronization.instance?.SetLittleMapState(true);
        canvas?.canvasPEWAEntity.Alive()?.IsOn = false;
        canvas?.SetCursorAndQuickHideUsage(true);
        CanvasTools.Allow(true, canvas?.bookMarkBtn);
    }

    /// <summary>The buttons that some content hides.</summary>
    public void SetKevrHideBtnState(bool isactive)
    {
        bool keepsLibrary = !UIManager.IsHorizontal && InitConfigHandler._currApp == EditionIds.Tarv;
        foreach (SceneObject button in UIFunction.instance?.kevrNeedHideBtn.Where(button => !button.IsGone) ?? [])
        {
            if (!keepsLibrary || button != UIFunction.instance?.Button_model)
            {
                button.IsOn = isactive;
            }
        }
    }

    /// <summary>The main canvas as this kind of content needs it.</summary>
    private void SetUpMainCanvas(string type)
    {
        if (HasOwnCanvas)
        {
            return;
        }

        if (detailTypes.Contains(type))
        {
            UIFunction.instance?.SetCursorAndQuickHideUsage(false);
            CanvasTools.Allow(false, UIFunction.instance?.bookMarkBtn);
            RecordManager.instance?.SetRecordManagerActive(type == "ALL_START_STOP");
        }
        else
        {
            foreach (SceneObject? other in (SceneObject?[])[ACUCtrl, GXBZCtrl, KAYACtrl])
            {
                other.Alive()?.IsOn = false;
            }
        }

        UIFunction.instance?.ChangeToolsActive(true);
    }
}

/*
 * Switches drawing on and off and clears the screen for it. EnterOrExitBrushMode is the way in and
 * out: it drops a request for the state the pens already have, then sets the taps, the pens, the
 * panels and last the listeners. Panels given on entering are remembered in currentBrushHidePanels
 * until leaving; without them the type of the open view decides what is hidden.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Drawing over the model: taps on parts rest, and the tools of what is open make way.</summary>
public sealed partial class UIFunction
{
    /// <summary>
    /// Filled on entering and emptied once the panels are shown again, so the caller needn't name
    /// them when leaving.
    /// </summary>
    private List<SceneObject> currentBrushHidePanels = [];

    /// <summary>Brush mode begins or ends.</summary>
    public Action<bool>? OpenOrCloseBrushEvent { get; set; }

    public void EnterOrExitprintingModel(bool isprint) => EnterOrExitBrushMode(isprint, null);

    /// <param name="isprint">Enter or leave.</param>
    /// <param name="panel">What else makes way until then.</param>
    public void EnterOrExitBrushMode(bool isprint, List<SceneObject>? panel)
    {
        // A repeated call ends here, so nothing is hidden twice and no second way out is given to
        // the scene.
        if (dramline.instance is not { } pens || pens.IsOpen == isprint)
        {
            return;
        }

        if (isprint)
        {
            // Gives the scene a way to end the drawing. If drawing has ended by then, the check
            // above makes the call do nothing.
            SceneManagement.instance.getCurrentScene()?.TakeAlong(() => EnterOrExitprintingModel(false));
        }

        // Copied, so later changes to the caller's list don't matter. None or an empty list keeps
        // what was remembered.
        currentBrushHidePanels = panel is { Count: > 0 } ? [.. panel] : currentBrushHidePanels;
        SendDrawMessage(isprint);
        OpenOrCloseDrawline(isprint, 0, false);
        ShowPulicToolsUIChange(isprint);
        OpenOrCloseBrushEvent?.Invoke(isprint);
    }

    /// <summary>The pens: on or off, which one, and whether over a slide.</summary>
    public void OpenOrCloseDrawline(bool isprint, int paintNum, bool isPPt) =>
        dramline.instance?.OpenOrCloseOperar(isprint, paintNum, isPPt);

    public void TestPaint(bool isprint) => OpenOrCloseDrawline(isprint, 0, true);

    public void CLearPenRecord() => dramline.instance?.ClearDrawLine();

    public void ClearAllPenRecord() => dramline.instance?.ClearAllPenRecord();

    public void SendDrawMessage(bool isopen)
    {
        SceneManagement views = SceneManagement.instance;
        // An open detail decides alone; the main view is asked only when there is none.
        bool picksItself = views.CurrentSubScene is { } detail
            ? detail.SceneType is "BONE_SIGN" or "BONE_STRUCTRURE"
            : views.CurrentMainScene is { } main && (main.SceneType is "ALL_BONE_SIGN" or "ALL_BONE_STRUCTRURE" or "CFD" or "ACU"
                || PublicData.instance.kevrNoun?.nounNo == "GJYD0001");
        // Opening always turns taps off. Closing turns them on in an ordinary view and keeps them
        // off in a main view that picks for itself; in a detail that does so, closing leaves them
        // untouched.
        if (isopen || views.CurrentSubScene is null || !picksItself)
        {
            ModelClickController.instance?.SetClickActive(!isopen && !picksItself);
        }

        Tell(isopen ? nameof(SceneInnerMessage.openBrush) : nameof(SceneInnerMessage.closeBrush));
    }

    /// <summary>The tools of the open view, hidden while drawing.</summary>
    public void ShowPulicToolsUIChange(bool isOpen)
    {
        SceneManagement views = SceneManagement.instance;
        // Panels named by the caller replace the choice by scene type below, on leaving as on
        // entering.
        if (currentBrushHidePanels.Count > 0)
        {
            Switch(!isOpen, [.. currentBrushHidePanels]);
            currentBrushHidePanels = isOpen ? currentBrushHidePanels : [];
        }
        else if (views.CurrentSubScene is { } detail)
        {
            Switch(!isOpen, detail.SceneType == "GUPEN_ANIMATION" ? [Canvas_publicTools, canvasAnimEntity] : [Canvas_publicTools]);
        }
        else
        {
            string main = views.CurrentMainScene?.SceneType ?? "";
            // A type that isn't listed gives none, which Switch passes over, so nothing of that
            // view is hidden.
            Switch(!isOpen, main switch
            {
                "ACU" => canvasPEWAEntity,
                "KAYA" => canvasSJKYEntity,
                "ALL_START_STOP" or "ALL_BONE_Form" or "ALL_BONE_STRUCTRURE" or "ALL_BONE_SIGN" => canvas_main,
                _ => null,
            });
            // OpenMultiChoose sends this same pair of messages for its own mode, so they are left
            // out while several parts can be selected.
            if (main == "MODELS" && !Registry.is_multi_Mode)
            {
                Tell(isOpen ? nameof(SceneInnerMessage.openSubScene) : "CloseSubScene");
            }
        }

        if (isOpen)
        {
            UIManager.ShowModule<CanvasDrawLineEntity>(false);
        }
        else
        {
            UIManager.HideModule<CanvasDrawLineEntity>();
        }
    }

    private static void Switch(bool isOn, params SceneObject?[] parts)
    {
        foreach (SceneObject? part in parts)
        {
            part.Alive()?.IsOn = isOn;
        }
    }
}

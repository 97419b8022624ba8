/*
 * Switches between the whole canvas and the model alone. ClearBtnClick flips isMan, swaps the two
 * objects of the ClearBtnState, and has HideAll note and hide the parts in uiList or ShowAll bring
 * them back as noted. The little map, the program around and HideShowUIAction hear of it in both
 * directions.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The clean screen: only the model, and a button that brings the rest back.</summary>
public sealed partial class UIFunction
{
    private readonly Dictionary<SceneObject, bool> modelsActive = [];
    private ClearBtnState? oldClearBtn;

    /// <summary>The screen is clean.</summary>
    public bool isMan { get; private set; }

    /// <summary>What the clean screen hides.</summary>
    public List<SceneObject> uiList { get; } = [];

    public Action<bool>? HideShowUIAction { get; set; }

    public void ClearBtnClick(ClearBtnState? clearBtn)
    {
        // None stands for the button used last; if there was none yet, nothing happens.
        oldClearBtn = clearBtn ?? oldClearBtn;
        if (oldClearBtn is not { } button)
        {
            return;
        }

        // Closed before HideAll notes the states, so the tray doesn't reappear when the screen is
        // whole again.
        OlderCanvas.Current.CloseTray();
        isMan = !isMan;
        button.btnStates[0].Alive()?.IsOn = !isMan;
        button.btnStates[1].Alive()?.IsOn = isMan;
        if (isMan)
        {
            HideAll();
        }
        else
        {
            ShowAll();
        }

        CameraSynchronization.instance?.SetLittleMapState(!isMan);
        string notice = isMan ? nameof(SceneInnerMessage.hideUI) : nameof(SceneInnerMessage.showUI);
        Tell(notice);
        HideShowUIAction?.Invoke(isMan);
    }

    public void ClearUIBtnClick(ClearBtnState? clearBtn) => ClearBtnClick(clearBtn);

    /// <summary>Another view: the canvas is whole, its tools are closed.</summary>
    public void SelfClearBtnClick()
    {
        // ClearBtnClick toggles, so without this check a whole canvas would be hidden. It runs
        // before the tools are closed because ShowAll could open them again.
        if (isMan)
        {
            ClearBtnClick(null);
        }

        ChangeToolsActive(false);
    }

    private void HideAll()
    {
        modelsActive.Clear();
        foreach (SceneObject part in uiList.Where(part => !part.IsGone))
        {
            // A part that was already off is noted as off: if the tools were open, only they
            // return, not the button that opens them.
            modelsActive[part] = part.IsOn;
            part.IsOn = false;
        }
    }

    private void ShowAll()
    {
        foreach ((SceneObject part, bool wasOn) in modelsActive.Where(part => !part.Key.IsGone))
        {
            part.IsOn = wasOn;
        }

        modelsActive.Clear();
    }
}

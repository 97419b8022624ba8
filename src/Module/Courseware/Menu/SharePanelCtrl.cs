/*
 * Switches between three panels for sharing by code and fills in their texts. Each setter goes
 * through Show, which turns on the whole object together with the panel asked for; Close turns off
 * only the whole object.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Sharing a courseware by a code. One of its three panels is shown at a time.</summary>
public sealed class SharePanelCtrl : BasePanel
{
    private SceneObject[] panels = [];

    private SceneObject copyShareCodePanel => panels[0];

    private SceneObject PPTGetShareCodePanel => panels[1];

    private SceneObject PPTSaveSharePanel => panels[2];

    public override void BaseAwake()
    {
        base.BaseAwake();
        // The order must match the indexes in the properties above. The names are also those of
        // the scene objects, so renaming a property changes what is looked up.
        panels = [.. new[] { nameof(copyShareCodePanel), nameof(PPTGetShareCodePanel), nameof(PPTSaveSharePanel) }.Select(name => Object.Find(name)!)];
    }

    public void SetCopyShareCodePanelActive(bool active) => Show(copyShareCodePanel, active);

    public void SetShareCodeText(string code)
    {
        SetCopyShareCodePanelActive(true);
        copyShareCodePanel.Find("ShareCodeText")!.Get<CanvasText>()!.Text = code;
    }

    /// <summary>The field for the code is empty each time.</summary>
    public void SetGetShareCodePanelActive(bool active)
    {
        Show(PPTGetShareCodePanel, active);
        PPTGetShareCodePanel.Find("inputText")!.Get<CanvasPart>()!.Component.GetChild("input")!.Text = "";
    }

    public void SetSaveSharePanelActive(bool active) => Show(PPTSaveSharePanel, active);

    /// <summary>The file that a code stands for.</summary>
    public void InitShareCodeResultUI(string name, string addTime)
    {
        SetSaveSharePanelActive(true);
        PPTSaveSharePanel.Find("FileItem/title")!.Get<CanvasText>()!.Text = name;
        PPTSaveSharePanel.Find("FileItem/time")!.Get<CanvasText>()!.Text = addTime;
    }

    public void Close() => Object.IsOn = false;

    private void Show(SceneObject panel, bool active)
    {
        Object.IsOn = active;
        // With active true only the given panel is on. With false the comparison turns round and
        // the other two are on, unseen because the whole object is off; the next Show sets all
        // three again.
        Array.ForEach(panels, other => other.IsOn = other == panel == active);
    }
}

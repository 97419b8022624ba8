/*
 * Opens a body model and sends scene messages to functions whose panels lie over it, then checks
 * whether those panels show and what lies on top. Changes go through the body's Do or its world's
 * Posts, and Until waits for panels that load later. Panel finds a proxy by name in the scene's UI
 * manager, so tests read the state from there and not from the function.
 */
using System.Numerics;
using Kelto.Ui;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>Panels that functions lay over the model.</summary>
public sealed class ModelPanelTests : IDisposable
{
    private readonly OpenBody body = new();

    public void Dispose() => body.Dispose();

    [Fact]
    public void TheMaskLiesOverTheModelWhileADemonstrationPlays()
    {
        var mask = Start(view => new MaskFunction(view, FunctionID.ExamOption, AcuQiuMenuListType.Default, true, false));
        // The proxy exists before its scene object is loaded, and the loaded mask stays hidden
        // until AcuInAnim arrives.
        body.Until(() => Panel("MaskPanelV").sceneObject is not null, "the mask");
        Assert.False(Panel("MaskPanelV").activeInHierarchy);
        body.Do(() => mask.ReceiveMessage(FunctionID.All, SceneMessageCMD.AcuInAnim, null));
        Assert.True(Panel("MaskPanelV").activeInHierarchy);
        Assert.Equal(99, Panel("MaskPanelV").GetPanel()!.depth);
        body.Do(() => mask.ReceiveMessage(FunctionID.All, SceneMessageCMD.AcuOutAnim, null));
        Assert.False(Panel("MaskPanelV").activeInHierarchy);
    }

    [Fact]
    public void TheCursorMakesWayForADialogPage()
    {
        var cursor = body.View.Functions.OfType<CursorModeFunction>().Single();
        body.Do(() => cursor.ReceiveMessage(FunctionID.All, SceneMessageCMD.OpenCursorMode, null));
        body.Until(() => Panel("CursorModePanelV") is { activeInHierarchy: true }, "the cursor");
        body.Do(() =>
        {
            // An opaque component as large as the root stands in the way like a dialog page,
            // covering the cursor's grip.
            var dialog = new UiComponent { IsOpaque = true };
            dialog.SetSize(UiRoot.Current.Width, UiRoot.Current.Height);
            UiRoot.Current.AddChild(dialog);
        });
        Vector3[] corners = Panel("CursorModePanelV").sceneObject!.Find("CursorBg/grip")!.Get<CanvasRect>()!.Corners;
        Vector3 middle = (corners[0] + corners[2]) / 2;
        var seen = new List<bool>();
        foreach (SceneMessageCMD command in (SceneMessageCMD[])
            [SceneMessageCMD.ModelClick, SceneMessageCMD.SetCameraOcclusion, SceneMessageCMD.RestoreCameraOcclusion])
        {
            body.Do(() => cursor.ReceiveMessage(FunctionID.All, command, null));
            seen.Add(TouchOrder.Current.IsOverPage(new Vector2(middle.X, middle.Y)));
        }

        // One answer for each command: ModelClick leaves the cursor on top, SetCameraOcclusion
        // puts the page over it, RestoreCameraOcclusion brings the cursor back.
        Assert.Equal([false, true, false], seen);
    }

    private T Start<T>(Func<BaseModelView, T> make)
        where T : BaseModelFunction
    {
        T made = null!;
        // The return below relies on Call having run the action; until then made is null.
        body.World.Posts.Call(() =>
        {
            made = make(body.View);
            made.Start();
        });
        return made;
    }

    /// <summary>
    /// First throws when no proxy bears the name, so the panel must already be listed, though its
    /// sceneObject may still be null.
    /// </summary>
    private UIPanelProxy Panel(string name) =>
        body.Scene.UiManager.UniversalUIComponentList.Select(panel => panel.proxy).OfType<UIPanelProxy>().First(proxy => proxy.name == name);
}

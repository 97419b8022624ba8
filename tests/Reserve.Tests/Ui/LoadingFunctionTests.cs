/*
 * Checks the loading panel from the message that shows or hides it to the canvas object on the
 * screen. Each test starts a LoadingFunction over an open body, waits until its panel has loaded,
 * and then reads the proxy that Panel finds by name. The body is shared by the helpers and
 * disposed after each test.
 */
using System.Numerics;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

public sealed class LoadingFunctionTests : IDisposable
{
    private readonly OpenBody body = new();

    public void Dispose() => body.Dispose();

    [Fact]
    public void TheLoadingPanelSaysWhatTheSceneTells()
    {
        var function = Start(view => new LoadingFunction(view, FunctionID.LoadingFunction, true));
        body.Until(() => Panel("LoadingFunctionPanel") is { activeInHierarchy: true }, "the loading panel");
        Tell(true, "加载中");
        Assert.Equal("加载中", Panel("LoadingFunctionPanel").sceneObject!.GetBelow<CanvasText>(alsoOff: true)!.Text);
        Tell(false, "");
        Assert.False(Panel("LoadingFunctionPanel").activeInHierarchy);

        void Tell(bool isShown, string tip) => body.Do(() => function.ReceiveMessage(
            FunctionID.Scene, SceneMessageCMD.SetLoadingActive, new LoadingMsgItem(isShown, tip, 0.5f)));
    }

    [Fact]
    public void APanelHiddenWhileItLoadsStaysHidden()
    {
        // The message to hide is sent straight after the start, before the wait for the panel's
        // scene object. Loading must not switch the panel on again.
        Start(view => new LoadingFunction(view, FunctionID.LoadingFunction, true)).ReceiveMessage(
            FunctionID.Scene, SceneMessageCMD.SetLoadingActive, new LoadingMsgItem(false, "", 1));
        body.Until(() => Panel("LoadingFunctionPanel").sceneObject is not null, "the loading panel");
        Assert.False(Panel("LoadingFunctionPanel").activeInHierarchy);
    }

    [Fact]
    public void AClearedScreenGetsItsPanelsBackInTheirSize()
    {
        Start(view => new LoadingFunction(view, FunctionID.LoadingFunction, true));
        body.Until(() => Panel("LoadingFunctionPanel") is { activeInHierarchy: true }, "the loading panel");
        CanvasSurface surface = Panel("LoadingFunctionPanel").sceneObject!.Get<CanvasSurface>()!;
        // Kept before hiding, because hiding sets the scale to zero and ShowAllPanel has to bring
        // back this very value.
        Vector3 size = surface.Place.LocalScale;
        body.Do(() => body.Scene.UiManager.HideAllPanel(null));
        Assert.Equal(default, surface.Place.LocalScale);
        body.Do(() => body.Scene.UiManager.ShowAllPanel(null));
        Assert.Equal(size, surface.Place.LocalScale);
    }

    /// <summary>
    /// The result is read as soon as Call returns, so this relies on the action having run by then.
    /// </summary>
    private T Start<T>(Func<BaseModelView, T> make)
        where T : BaseModelFunction
    {
        T made = null!;
        body.World.Posts.Call(() =>
        {
            made = make(body.View);
            made.Start();
        });
        return made;
    }

    /// <summary>
    /// First throws when no proxy has the name, so the proxy has to be listed from the start, while
    /// its sceneObject may still be null.
    /// </summary>
    private UIPanelProxy Panel(string name) =>
        body.Scene.UiManager.UniversalUIComponentList.Select(panel => panel.proxy).OfType<UIPanelProxy>().First(proxy => proxy.name == name);
}

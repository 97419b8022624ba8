/*
 * Starts the program with one content open and gives tests the means to act on it and look at it.
 * The constructor posts the camera and the change of content, then waits for the scene and after
 * it for the view, so a test can act at once. Do, and with it Send and Pick, posts an action and
 * runs frames, while Tap goes through the input as a finger would. Scene and View are looked up at
 * each use and follow the program to another scene.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>The program with the whole body open, as after a touch on it at home.</summary>
internal sealed class OpenBody : IDisposable
{
    private readonly RunningProgram program = new();

    public OpenBody(string content = "FCYS0001", bool isLandscape = false)
    {
        program.Post(() =>
        {
            var eye = new SceneObject("Main Camera") { Tag = "MainCamera" }; // as the window's start scene has it
            eye.Place.LocalEuler = new Vector3(0, 180, 0);
            // The camera sees every layer except LittleMap.
            eye.Add<Camera>().LayerMask = ~Layers.Mask(LayerName.LittleMap);
            UIManager.InitScreenOrientation(isLandscape);
            EngineMessageManager.Instance.changeSubmodel(content, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
        });
        // The order of the waits matters: View takes the first view of the current scene, which
        // must be there before its state can be asked for.
        program.Until(() => program.Stack.getCurrentScene() is { } scene && scene.SceneNoun == content && scene.isRuning(), content);
        program.Until(() => View.State == ModelViewState.Run, "the body");
        World.Frame.RunMany(3);
    }

    public World World => program.World;

    public BaseKeltoScene Scene => program.Stack.getCurrentScene()!;

    /// <summary>
    /// A test that opens another scene must keep the view it had, since this then looks in the new
    /// scene and fails if its first view is of another type.
    /// </summary>
    public AnatomyModelView View => (AnatomyModelView)Scene.modelViewList[0];

    public T Function<T>()
        where T : BaseModelFunction => Scene.modelViewList.SelectMany(view => view.Functions).OfType<T>().First();

    /// <summary>
    /// Asks the manager first, then searches the direct children of the page root; a name found in
    /// neither place throws.
    /// </summary>
    public UiComponent Page(string name) => Scene.UiManager.GetGComponentByName(name)
        ?? Scene.UiManager.UIPageRoot!.Children.OfType<UiComponent>().First(page => page.Name == name);

    public bool IsShown(string part) => View.GetDisplayModelList().Contains(part);

    public void Pick(string part) => Send(FunctionID.ModelClick, View.Id, SceneMessageCMD.ModelClick, part);

    public void Send(FunctionID from, FunctionID to, SceneMessageCMD command, object? what = null) =>
        Do(() => View.SendMessageInModelView(from, to, command, what));

    public void Tap(UiObject? target)
    {
        // The middle of the target, taken from toolkit units to screen pixels. The event counts
        // height from the opposite edge: on a screen 1920 high, a point at 300 is sent as 1620.
        Vector2 at = target!.ToRoot(target.Size / 2) * UiRoot.Current.ContentScale;
        foreach (InputKind kind in (InputKind[])[InputKind.TouchBegan, InputKind.TouchEnded])
        {
            World.Input.Add(new InputEvent(kind) { Number = 1, Point = at with { Y = World.Screen.Height - at.Y } });
            // Touch and release get a frame each, so the program sees them one after the other.
            World.Frame.Run(1f / 60);
        }

        World.Frame.RunMany(2);
    }

    /// <summary>The next tap isn't the second one of a double tap.</summary>
    public void Rest() => World.Frame.RunMany(60);

    public void Do(Action action)
    {
        program.Post(action);
        World.Frame.RunMany(2);
    }

    public void Until(Func<bool> happened, string what) => program.Until(happened, what);

    public void Dispose() => program.Dispose();
}

/*
 * Wraps an OpenBody whose window is either wide or upright and offers user actions as single
 * calls. Most actions run their step through Body and return without waiting for the model to come
 * to rest; passing them to After adds that wait. Methods that open something wait only until it is
 * there. Area and Free both give a PictureArea, so that the space the model takes can be held
 * against the space the panels leave.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>A model in a window of either form, and what a user does with it.</summary>
internal sealed class Stand : IDisposable
{
    private const int Short = 900;
    private const int Long = 1600;
    /// <summary>
    /// Number of equal readings in a row that After demands; one change starts the count again.
    /// </summary>
    private const int FramesAtRest = 100;

    public Stand(string content, bool isWide)
    {
        Body = new OpenBody(content, isWide);
        Body.World.Screen.Resize(isWide ? Long : Short, isWide ? Short : Long);
        // The empty step only waits until the model has settled in the resized window.
        After(static _ => { });
    }

    public OpenBody Body { get; }

    public AnatomyModelView View => Body.View;

    public PictureArea Free => PictureArea.Of(FreeSpace.Of(Body.Scene.UiManager), Body.World.Screen);

    private Place Node => View.ModelOperatorHandle!.newSceneObject.Place;

    private BaseModelLayerFunction Layers => Body.Function<BaseModelLayerFunction>();

    /// <summary>What parts take of the window, all that is shown if none is named.</summary>
    public PictureArea Area(string[] parts)
    {
        // Named parts are taken whether they are active or not, and an unknown name fails here.
        // Without names only active parts count.
        IEnumerable<Model> seen = parts.Length == 0 ? View.CurrentModelData.Values.Where(part => part.isActive) : parts.Select(part => View.GetModelByName(part)!);
        // Viewport coordinates from 0 to 1 become -1 to 1, so 0.5 is the middle at 0 and 0.75
        // becomes 0.5. The area is the smallest box round all these points; with no point at all
        // Aggregate throws.
        Vector2[] corners = [.. seen.SelectMany(Surface).Select(Camera.Main!.ToViewport).Select(at => (new Vector2(at.X, at.Y) * 2) - Vector2.One)];
        return new PictureArea(corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
    }

    /// <summary>Does something and waits until model and panels stand, however busy the machine is.</summary>
    public void After(Action<Stand> step)
    {
        step(this);
        (Vector3, PictureArea) seen = default;
        int still = 0;
        Body.Until(
            () =>
            {
                (Vector3, PictureArea) now = (Camera.Main!.Framing, Free);
                (seen, still) = (now, now == seen ? still + 1 : 0);
                // The tuple on the right is evaluated before seen changes, so each reading is
                // compared with the one before it. A first reading that differs from the default
                // leaves the count at 0, and 100 equal ones must follow.
                return still == FramesAtRest;
            },
            "the model to stand");
    }

    public void Move(float progress) => Body.Do(() => ((BaseAnimModelView)View).DragAnimProgress(progress));

    public void Bend() => Body.Do(() => ((FreeAnimModelView)View).UpdateLayerWeight(0, 0, 1));

    /// <summary>
    /// Takes the first object with exactly this text, parents before children, and fails if there
    /// is none.
    /// </summary>
    public void Press(string text) => Body.Tap(Texts(Body.Scene.UiManager.UIPageRoot!).First(found => found.Text == text));

    public void OpenEnds()
    {
        Press("起止点");
        // The ends count as open when the first view in the list is of that kind and runs, and the
        // scene around it runs too.
        Body.Until(() => Body.Scene is { modelViewList: [SingleQzdModelView { State: ModelViewState.Run }, ..] } scene && scene.isRuning(), "the ends");
    }

    public void Find(string part) => Body.Do(() =>
    {
        View.SendMessageInModelView(FunctionID.ModelClick, View.Id, SceneMessageCMD.ModelClick, part);
        View.BringNear([part], isTurned: true);
    });

    /// <summary>Opens what a search on another page finds first.</summary>
    public void Search(string typed)
    {
        // Remembered because the old scene could itself meet the conditions of the wait below.
        BaseKeltoScene before = Body.Scene;
        Body.Do(() => SearchOpening.Open(SearchTests.Hits(typed)[0], SearchType.Model, isLocalView: false));
        Body.Until(() => Body.Scene != before && Body.Scene is { modelViewList.Count: > 0 } scene && scene.isRuning() && View.Picked.Any(), typed);
    }

    public void Hide() => Operate(KeltoSelectType.Hide);

    public void HideOthers() => Operate(KeltoSelectType.HideOthers);

    /// <summary>
    /// The match is by exact case: names that contain "Gu" are hidden.
    /// </summary>
    public void HideSkeleton() => Body.Do(() => View.SetModelsVisible([.. View.CurrentModelData.Keys.Where(static part => part.Contains("Gu", StringComparison.Ordinal))], false));

    public void Unpick() => Body.Send(FunctionID.ModelClick, View.Id, SceneMessageCMD.CancelSelect);

    public void Undo() => Body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);

    public void Reset() => Body.Send(FunctionID.LeftMenu, FunctionID.All, SceneMessageCMD.Reset);

    public void Pan() => Body.Do(() => Node.Position += new Vector3(0.02f, 0.1f, 0));

    /// <summary>
    /// Scaling about the centre of the bounds lets the model grow by half without wandering off.
    /// </summary>
    public void Zoom() => Body.Do(() => ModelMoves.ScaleAbout(Node, View.GetBounds().Centre, 1.5f, 0, 10));

    public void Turn() => Body.Do(() => Node.Turn(Vector3.UnitY, 40));

    public void TurnWindow()
    {
        // Both arguments are read before Resize runs, so width and height really change places.
        Body.World.Screen.Resize(Body.World.Screen.Height, Body.World.Screen.Width);
        Body.Do(() => UIManager.InitScreenOrientation(Body.World.Screen.Width > Body.World.Screen.Height));
        Body.Until(() => Body.Scene.UiManager.HasForm, "the panels to turn");
    }

    public void OpenLayers()
    {
        Body.Do(() => Layers.EnterPanel(null));
        Body.Until(() => Layers.allMenuDatas is not null, "the layers"); // read beside the frames
    }

    public void CloseLayers() => Body.Do(Layers.ExitPanel);

    public void ClearView(bool isClear)
    {
        SceneUIManager pages = Body.Scene.UiManager;
        // The cast gives both branches one delegate type; the null is then passed to whichever was
        // picked.
        Body.Do(() => (isClear ? pages.HideAllPanel : (Action<string?>)pages.ShowAllPanel)(null));
    }

    /// <summary>Another scene opens over this one.</summary>
    public void Cover()
    {
        BaseKeltoScene below = Body.Scene;
        var page = new TestPage("above");
        Body.Do(() =>
        {
            // The page is built before it is added, both in one go, so no frame comes between.
            page.SceneBuild();
            SceneManagement.instance.AddScene(page, AddScentType.Overlay, 0);
        });
        Body.Until(() => Body.Scene == page && page.isRuning(), "the page");
    }

    public void Uncover() => Body.Do(SceneManagement.instance.RemoveScene);

    public void Dispose() => Body.Dispose();

    private void Operate(KeltoSelectType command) =>
        Body.Send(FunctionID.ModelMessage, View.Id, SceneMessageCMD.SelectionModelOperator, command);

    /// <summary>
    /// Corner points of the meshes that are switched on, carried into the world by the place of the
    /// part.
    /// </summary>
    private static IEnumerable<Vector3> Surface(Model part) =>
        part.Object.Components.OfType<MeshRenderer>().Where(static shape => shape.IsOn)
            .SelectMany(shape => shape.Mesh!.Positions.Select(part.Place.ToWorld));

    private static IEnumerable<UiObject> Texts(UiObject at) =>
        at is UiComponent component ? component.Children.SelectMany(Texts).Prepend(at) : [at];
}

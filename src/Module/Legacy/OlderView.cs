using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Shows content that has no scene of its own over the base of the stack: its models, which gestures move, its name
/// and the way back. It ends when a scene comes over it.
/// </summary>
internal sealed class OlderView
{
    private const string BackStep = "OlderView";
    private const int Order = 30;
    private const float Depth = -4.5f;

    private UiComponent? bar;

    public static OlderView Current => World.Current.Single<OlderView>();

    public bool IsOpen => bar is not null;

    private static SceneManagement Stack => SceneManagement.instance;

    public void Open(kevr_noun row)
    {
        ModelControll.instance?.GetCurrentModelData(row.submodelList);
        ModelControll.instance?.InitModelState();
        Place(row);
        ThemeController.instance?.SetCustomThemConfig();
        if (bar is null)
        {
            TouchController.instance.Init();
            Stack.getCurrentScene()?.PhysicalReturnUpdate(BackStep, Leave, true, false);
            bar = MakeBar();
        }

        bar.Text = row.nounName;
        CameraSynchronization.instance?.SetLittleMapState(true);
    }

    public void Close()
    {
        if (bar is null)
        {
            return;
        }

        bar.Dispose();
        bar = null;
        TouchController.instance.close();
        CameraSynchronization.instance?.SetLittleMapState(false);
        ModelControll.instance?.ClearOldFrameworkScene();
        LoadTemplate.instance.UnloadOldView();
        Stack.ClearCurrentMainScene();
        Stack.ClearCurrentSubScene();
        Stack.SystemSceneQueue[0].PhysicalReturnUpdate(BackStep, null, false, false);
    }

    private static void Place(kevr_noun row)
    {
        if (LoadTemplate.instance.modelParent is not { } parts)
        {
            return;
        }

        TouchController.instance.SetTransformRotateAround(parts.Place, Depth);
        TouchController.instance.ResetObject();
        if (camera_params.Read(row.camera_params) is null)
        {
            parts.Place.Position += new Vector3(0, 0, Depth) - Middle();
        }
    }

    /// <summary>Of the parts that the content shows.</summary>
    private static Vector3 Middle()
    {
        IEnumerable<MeshRenderer> shown = ModelControll.instance?.currentModelData.Values
            .SelectMany(part => part.Object.AllBelow<MeshRenderer>(alsoOff: true)) ?? [];
        Box all = shown.Aggregate(Box.Empty, (box, part) => box.With(part.WorldBox));
        return all.IsEmpty ? new Vector3(0, 0, Depth) : all.Centre;
    }

    private UiComponent MakeBar()
    {
        UiPackage.Add("Common");
        var made = (UiComponent)UiPackage.Create("Common", "NavBarScene")!;
        UiRoot root = UiRoot.Current;
        made.SortingOrder = Order;
        root.AddChild(made);
        made.SetSize(root.Width, made.Height);
        made.SetPosition(0, UIManager.IsHorizontal ? 0 : UIManager.StatusBarHeight);
        made.TieTo(root, UiTie.Width);
        made.GetChild("back")!.OnClick.Add(Leave);
        return made;
    }

    private void Leave()
    {
        Close();
        EngineMessageManager.SendMessageToRn(FrameWorkMessage.BackHome, "");
    }
}

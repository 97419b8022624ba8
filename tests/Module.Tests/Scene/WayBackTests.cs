using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>Mouse and touch find a way out of every scene: a button with the arrow back is there from the start, and leads out.</summary>
public sealed class WayBackTests
{
    private const string Arrow = "Icons/back";

    /// <summary>The panel with their arrow waits for the model, which the content here lacks.</summary>
    private static readonly string[] withModel = ["MotionPose"];
    private static readonly string[] withModelUpright = [.. withModel, "ACU", "AcuSystem", "ANATOMY_TRAIN", "DZFX"];

    [Theory]
    [InlineData(1080, 1920, 0)]
    [InlineData(1600, 900, 0)]
    [InlineData(1080, 1920, 1)]
    [InlineData(1600, 900, 1)]
    public void EachKindOfSceneHasOne(int width, int height, int largePrint)
    {
        using var program = new RunningProgram();
        program.World.Screen.Resize(width, height);
        program.Post(() => UIManager.InitScreenOrientation(width > height));
        program.World.Settings.Set("GuanHuai", largePrint);
        string[] late = width > height ? withModel : withModelUpright;
        string[] types = [.. KeltoSceneFactory.SceneTypes.Where(type => !late.Any(type.StartsWith))];
        program.AddNouns(types);
        string[] stuck = [.. types.Where(type => !LeadsOut(program, type, () => program.Post(PressArrow)))];
        Assert.True(stuck.Length == 0, string.Join(' ', stuck));
    }

    /// <summary>What a scene has opened by itself may close first.</summary>
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1600, 900)]
    public void TheBackKeyLeadsOutOfEachKindOfScene(int width, int height)
    {
        using var program = new RunningProgram();
        program.World.Screen.Resize(width, height);
        program.Post(() => UIManager.InitScreenOrientation(width > height));
        string[] types = [.. KeltoSceneFactory.SceneTypes];
        program.AddNouns(types);
        string[] stuck = [.. types.Where(type => !LeadsOut(program, type, () => Escape(program)))];
        Assert.True(stuck.Length == 0, string.Join(' ', stuck));
    }

    private static void Escape(RunningProgram program)
    {
        for (int press = 0; press < 3 && program.Stack.SystemSceneQueue.Count > 1; press++)
        {
            program.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.Escape });
            program.World.Frame.RunMany(2);
            program.World.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = Key.Escape });
            program.World.Frame.RunMany(5);
        }
    }

    private static bool LeadsOut(RunningProgram program, string type, Action leave)
    {
        if (program.Make(() => KeltoSceneFactory.GetKeltoSceneByType(program.Stack.GetNounDBData("T_" + type)!, PPTRkeyMode.CopyPTT)) is not { } scene)
        {
            return true; // the older framework shows it
        }

        program.Add(scene);
        program.Until(scene.isRuning, type);
        program.World.Frame.RunMany(5);
        leave();
        program.World.Frame.RunMany(5);
        bool isOut = scene.GetSceneState() == KeltoSceneState.Exit;
        if (!isOut)
        {
            program.Post(program.Stack.RemoveScene);
            program.World.Frame.RunMany(5);
        }

        return isOut;
    }

    private static void PressArrow() => (OnPages(UiRoot.Current).FirstOrDefault() ?? OnPanels().FirstOrDefault())?.Invoke();

    private static IEnumerable<Action> OnPages(UiComponent from) => from.Children.Where(static child => child.IsSeen).OfType<UiComponent>()
        .SelectMany(static child => child.Icon?.Contains(Arrow) == true ? (IEnumerable<Action>)[() => child.BubbleEvent("click")] : OnPages(child));

    private static IEnumerable<Action> OnPanels() => World.Current.Objects.AllComponents<CanvasPart>()
        .Where(static part => part.IsWorking && part.Icon.Contains(Arrow))
        .Select(static part => (Action)(() => part.Object.Get<CanvasButton>()!.Submitted()));
}

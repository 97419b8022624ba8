/*
 * Opens model scenes in a running program and looks at what is left when they close or when a
 * template fails. Work is posted to the program, and Until then waits for a state that can be
 * seen, since loading goes on over several frames. The first test compares the number of scene
 * objects before and after many rounds of OpenAndClose and then asks weak references whether a
 * closed scene is still alive. The second puts a broken template between two good ones.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class OpenAndCloseTests
{
    private const int Rounds = 50;

    /// <summary>The toast and the mark on shared pictures are made once and stay.</summary>
    private const int Kept = 2;

    [Fact]
    public void A_model_opened_again_and_again_leaves_nothing_behind()
    {
        using var program = new RunningProgram();
        program.Post(() =>
        {
            // TestTemplates makes the parts Test1 and Test2 from the key Test; the rows below must
            // bear the same names.
            Catalogue.Current.AddSource(new TestTemplates());
            DBUtils._DBInstance.ExecuteSqls(
            [
                new SqlStatement("insert into kevr_template (template_name, model_name) values ('Test', 'Test1'), ('Test', 'Test2')"),
                new SqlStatement("""
                    insert into kevr_noun (nounNo, nounName, sceneType, is_delete, submodelList, secondLoad)
                    values ('T', 'T', 'MODELS', 'n', '{"Test1":-1,"Test2":-1}', 'Test')
                    """),
            ]);
        });
        program.Post(() =>
        {
            var eye = new SceneObject("Main Camera") { Tag = "MainCamera" };
            eye.Place.LocalEuler = new Vector3(0, 180, 0);
            eye.Add<Camera>();
        });
        program.Post(() => HttpTool.ToastMsg("kept"));
        program.Until(() => Catalogue.Current.LoadedCount == Kept, "the toast");
        // One round goes ahead of the count, so that whatever the first opening makes for good is
        // already in it.
        OpenAndClose(program);
        int objects = Objects(program);
        // Only weak references are kept; a plain one would itself hold the scene.
        WeakReference[] closed = [.. Enumerable.Range(1, Rounds).Select(_ => OpenAndClose(program))];

        program.Until(() => Catalogue.Current.LoadedCount == Kept, "what was still being read");
        Assert.Equal(objects, Objects(program));
        program.World.Frame.RunMany(200); // timers of a second or two still know their scene
        PageSheets.Current.PaintBitmap().Dispose(); // until then the pages know what has changed
        // An object with a finalizer outlives the first collection; the second takes it once its
        // finalizer has run.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.Equal(0, closed.Count(scene => scene.IsAlive)); // no routine, handler or package holds one
    }

    [Fact]
    public void A_later_asset_that_is_broken_leaves_the_others_and_the_page_free()
    {
        using var program = new RunningProgram();
        program.Post(() =>
        {
            Catalogue.Current.AddSource(new TestTemplates());
            DBUtils._DBInstance.ExecuteSqls(
            [
                new SqlStatement("""
                    insert into kevr_noun (nounNo, nounName, sceneType, is_delete, submodelList, secondLoad)
                    values ('T', 'T', 'MODELS', 'n', '{"TestA1":-1,"TestA2":-1,"TestB1":-1,"TestB2":-1}', 'TestA:Broken,TestB')
                    """),
            ]);
        });
        program.Post(() => EngineMessageManager.Instance.ActualChangeSubModel("T", AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        // TestA and TestB give two parts each. TestB is listed after Broken, so four are reached
        // only if loading goes on past the failure.
        program.Until(() => Parts(program.Stack.getCurrentScene()!) == 4, "the parts after the broken one");
        program.Until(() => !ProductLoadingManager.IsProgressShow, "the panel to go");
    }

    private static int Objects(RunningProgram program) => program.World.Objects.Roots.Sum(Count);

    /// <summary>
    /// Counts the object itself too: a root with two childless children makes 3.
    /// </summary>
    private static int Count(SceneObject thing) => 1 + thing.Children.Sum(Count);

    /// <summary>
    /// Not inlined, so that its references to the scene end with its own stack frame and can't keep
    /// the scene alive in the test.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference OpenAndClose(RunningProgram program)
    {
        BaseKeltoScene home = program.Stack.getCurrentScene()!;
        program.Post(() => EngineMessageManager.Instance.ActualChangeSubModel("T", AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        // Parts gives 0 while the scene isn't running or its first view is no model, so this also
        // waits for the scene itself.
        program.Until(() => Parts(program.Stack.getCurrentScene()!) == 2, "the parts");
        var opened = new WeakReference(program.Stack.getCurrentScene());
        Tap(program);
        program.Post(() => program.Stack.getCurrentScene()!.SendMessageInScene(
            FunctionID.CurrentScence, FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null, false));
        program.Until(() => program.Stack.getCurrentScene() == home, "the end");
        program.World.Frame.RunMany(3);
        return opened;
    }

    /// <summary>On the middle of the window, where the model stands.</summary>
    private static void Tap(RunningProgram program)
    {
        var middle = new Vector2(program.World.Screen.Width, program.World.Screen.Height) / 2;
        // Frames run between the steps, so that the move, the press and the release are handled
        // one after the other.
        foreach (InputKind step in (InputKind[])[InputKind.PointerMoved, InputKind.ButtonPressed, InputKind.ButtonReleased])
        {
            program.World.Input.Add(new InputEvent(step) { Point = middle });
            program.World.Frame.RunMany(2);
        }
    }

    /// <summary>Of the model itself; the orientation figure beside it has others.</summary>
    private static int Parts(BaseKeltoScene scene) =>
        scene.isRuning() && scene.modelViewList is [AnatomyModelView model, ..] ? model.CurrentModelData.Count : 0;
}

/*
 * Times the commands on selected parts, first in an AnatomyModelView and then in the older
 * ModelControll registry. OpenBody builds the services, scene and view without a window, and the
 * commands reach the view as messages, as Tap and Operate send them. The steps build on each
 * other: a part is tapped before the others are hidden, and the recorded hide step is what undo
 * and redo work on. Measure is an iterator, so each row is measured when the caller asks for it,
 * and the world lives until the enumeration ends.
 */
using System.Numerics;
using System.Text.Json;
using Kelto.Engine;
using Kelto.Gallery;
using Kelto.Module;

namespace Kelto.Bench;

/// <summary>How long the commands for selected parts take on a body of 2,000 parts, without drawing.</summary>
internal static class ModelSpeeds
{
    private const int Runs = 51;

    public static IEnumerable<(string What, double Milliseconds, double Most)> Measure()
    {
        using var world = new World();
        AnatomyModelView view = OpenBody();
        string part = view.CurrentModelData.Keys.ElementAt(700);
        List<EventRecord> steps = [];
        // The recorder is not needed by name: it works through the view it is given and fills the
        // steps list read below.
        _ = new Recorder(view, steps);
        Tap(view, part);
        // One run hides and brings back, so the time is halved to give that of one command. The
        // rows below that go there and back do the same.
        yield return ("hide others, and back", Time(() => Both(view, KeltoSelectType.HideOthers, KeltoSelectType.CancelHideOthers)) / 2, 5);
        yield return ("fade others, and back", Time(() => Both(view, KeltoSelectType.TransparentOthers, KeltoSelectType.CancelTransparentOthers)) / 2, 5);
        Operate(view, KeltoSelectType.HideOthers);
        // The hide command just sent has left its record at the end of the list. Undo and redo are
        // given that same record, and since each run ends with redo, the next undo finds the
        // others hidden again.
        EventRecord last = steps[^1];
        yield return ("undo and redo", Time(() =>
        {
            view.SendMessageInModelView(FunctionID.Record, last.id, SceneMessageCMD.UnDo, last);
            view.SendMessageInModelView(FunctionID.Record, last.id, SceneMessageCMD.ReDo, last);
        }) / 2, 5);
        // Brings the hidden parts back, so that the taps below are timed on the whole body.
        Operate(view, KeltoSelectType.CancelHideOthers);
        string[] taps = [.. view.CurrentModelData.Keys.Take(2)];
        int tap = 0;
        // Taps alternate between two parts, so a run does not tap the part that the run before it
        // tapped.
        yield return ("a tap until the part is lit", Time(() => Tap(view, taps[tap++ % 2])), 5);
        // A second body is built for the older view. The name of the tapped part comes from the
        // first one, so both must name their parts alike.
        foreach ((string, double, double) older in MeasureOlder(BigBodyTemplate(), part))
        {
            yield return older;
        }
    }

    /// <summary>The same body in an older view.</summary>
    private static IEnumerable<(string What, double Milliseconds, double Most)> MeasureOlder(SceneObject body, string part)
    {
        ModelControll registry = ModelControll.instance!;
        yield return ("all parts of an older view registered", Time(() =>
        {
            // The body is taken out first, so that each run registers its parts afresh. This also
            // leaves it registered when the timing ends, as the steps below need.
            registry.decrementInitModel(body);
            registry.incrementInitModel(body, true, true);
        }), 10);
        // The state is passed as JSON that maps each registered name to -1, the same value
        // OpenBody enters for its parts.
        registry.GetCurrentModelData(JsonSerializer.Serialize(registry.allModelData.Keys.ToDictionary(name => name, _ => -1)));
        registry.InitModelState();
        registry.ChooseModelByName(part);
        yield return ("hide others in an older view, and back", Time(() =>
        {
            // The second call takes back what the first one did, so a run ends as it began.
            registry.HideOthers();
            registry.HideOthers();
        }) / 2, 5);
    }

    private static double Time(Action work) => Stopwatches.Median(Runs, work);

    private static void Tap(AnatomyModelView view, string name) =>
        view.SendMessageInModelView(FunctionID.ModelClick, view.Id, SceneMessageCMD.ModelClick, name);

    private static void Operate(AnatomyModelView view, KeltoSelectType command) =>
        view.SendMessageInModelView(FunctionID.ModelMessage, view.Id, SceneMessageCMD.SelectionModelOperator, command);

    private static void Both(AnatomyModelView view, KeltoSelectType command, KeltoSelectType back)
    {
        Operate(view, command);
        Operate(view, back);
    }

    /// <summary>The gallery's figure as a content of the program.</summary>
    private static AnatomyModelView OpenBody()
    {
        var global = new SceneObject("Global");
        Tick.Initialize(global);
        SystemManager.Initialize(global);
        StartServices.AddWithoutStart();
        var scene = new BaseKeltoScene(new kevr_noun { nounNo = "BENCH", sceneType = "MODELS", submodelList = "{}", is_delete = "n" });
        var view = new AnatomyModelView(scene, FunctionID.ModelView_Anatomy, new Vector3(0, 0, -4.5f));
        SceneObject body = BigBodyTemplate();
        // The names are entered before the body is shown, and Measure later picks its parts from
        // these keys.
        foreach (SceneObject part in body.Children)
        {
            view._CurrentModelData.TryAdd(part.Name, -1);
        }

        body.SetParent(view.ModelOperatorHandle!.modelParent);
        view.ShowModelbyAsset(body);
        view.EnterState(ModelViewState.Init);
        view.SetAssetLoadedFlag();
        view.UpdateDisplayModelsListInformation();
        return view;
    }

    private static SceneObject BigBodyTemplate()
    {
        SceneObject body = BigBody.Make();
        // The three materials are made once and shared by the parts, not copied for each.
        Material[] looks = [.. new[] { "N", "T", "H" }.Select(name => new Material("Standard") { Name = name })];
        foreach (SceneObject part in body.Children)
        {
            part.Add(new Model { normalMat = looks[0], translucentMat = looks[1], highlightMat = looks[2] });
        }

        // Both arrays are filled from the children in the same order, so name[i] belongs to
        // models[i].
        body.Add(new TemplateData
        {
            name = [.. body.Children.Select(part => part.Name)],
            models = [.. body.Children.Select(part => part.Get<Model>())],
        });
        return body;
    }

    /// <summary>Keeps the steps as the program's own recorder does.</summary>
    private sealed class Recorder : BaseNoUIModelFuction
    {
        private readonly List<EventRecord> steps;

        public Recorder(BaseModelView view, List<EventRecord> steps)
            : base(view, FunctionID.Record, true)
        {
            this.steps = steps;
            // The states are passed through here in order and the function is opened at once,
            // because nothing else in this measurement does it.
            EnterState(FunctionState.Init);
            EnterState(FunctionState.UIInstance);
            EnterState(FunctionState.UIInstanceAfter);
            SetAssetLoadedFlag();
            Open();
        }

        public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
        {
            // Messages with another command are ignored. A recorded event must carry an
            // EventRecord, or the cast throws.
            if (cmd == SceneMessageCMD.RecordOneEvent)
            {
                steps.Add((EventRecord)para!);
            }
        }
    }
}

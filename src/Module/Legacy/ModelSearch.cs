/*
 * Turns comma-parted part names from the host into work for the model registry: selecting, showing
 * alone, isolating, hiding or adding to a selection. Plain selection, showing alone and isolation
 * press the reset button first, while hiding, layers and adding leave it alone. A layer goes
 * through the registry's template search, which gets selectLayerShowModels as its callback. Layers
 * and additions end in TellFound, which moves the view and answers the host. Isolation also holds
 * a sub scene, a back step and a saved shot, which LeaveIsolation gives up together.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Follows the host's commands that name parts of an older view; the names are parted by commas.</summary>
public sealed class ModelSearch : Component
{
    /// <summary>
    /// Names both the sub scene and the back step, so TakeBackKey and FreeBackKey must use this
    /// same text.
    /// </summary>
    private const string Isolation = "ioslate";
    private const string IsolationType = "ISOLATE";

    public static ModelSearch? instance => ScenePlaced.Find<ModelSearch>();

    /// <summary>The host shows a layer: its parts are told of even when they aren't highlighted.</summary>
    public static bool IsLayerSelected => ScenePlaced.FindQuietly<ModelSearch>()?.isSelectLayer ?? false;

    /// <summary>Pressed before a command selects.</summary>
    public CanvasButton? reset { get; set; }

    /// <summary>
    /// Set by selectLayer and cleared by OlderScenes.ResetOlderModes, so it lasts beyond the
    /// command itself.
    /// </summary>
    public bool isSelectLayer { get; set; }

    public string currentSingleData { get; set; } = "";

    private static ModelControll Registry => ScenePlaced.Of<ModelControll>();

    private static UIFunction Canvas => ScenePlaced.Of<UIFunction>();

    public string GetInitData() => currentSingleData;

    /// <summary>Selects these parts alone.</summary>
    public void ModelSelectEvent(string data)
    {
        string[] names = Reset(data);
        // One name needs no multiple mode. The host is told only when this call opens the mode,
        // not when it was on already.
        if (names.Length > 1 && !Registry.is_multi_Mode)
        {
            Canvas.OpenMultiChoose(true);
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.MultiSelectionOpen, "");
        }

        Registry.SelectModels(names);
    }

    /// <summary>Shows these parts alone.</summary>
    public Model[] ModelScreenByName(string data)
    {
        Model[] found = Registry.SelectModels(Reset(data));
        // The copy is taken after the selection, so switching parts can't disturb the walk over
        // the registry's own collection.
        foreach (Model part in Registry.allModelData.Values.Where(part => !part.IsGone).ToArray())
        {
            if (Registry.selection_scene_model_name.Contains(part))
            {
                part.BecomeDisplay();
                part.BecomeNormal();
            }
            else if (part.isActive)
            {
                part.BecomeHide();
            }
        }

        return found;
    }

    /// <summary>Isolates these parts; the back key brings the view back. A second command only ends the first.</summary>
    public void ModelSearchEvent(string data)
    {
        // While isolated, the names in the data are ignored: ISO() is called again and the sub
        // scene is left.
        if (Registry.isISO)
        {
            Registry.ISO();
            LeaveIsolation();
            return;
        }

        // The shot comes before the sub scene, reset and selection, because LeaveIsolation
        // recovers the view from it.
        ShotManager.instance?.SaveMainSceneShot();
        SceneManagement.instance.SetCurrentSubScene(Isolation, IsolationType);
        OlderView.Current.TakeBackKey(Isolation, LeaveIsolation);
        string[] names = Reset(data);
        Canvas.OpenMultiChoose(true);
        Registry.SelectModels(names);
        Registry.ISO();
        Canvas.OpenMultiChoose(false);
    }

    /// <summary>Hides exactly these parts.</summary>
    public void ModelHideEvent(string data)
    {
        string[] names = Split(data);
        // Multiple mode is opened for two or more names, but closed at the end for a single name
        // too.
        if (names.Length > 1)
        {
            Canvas.OpenMultiChoose(true);
        }

        Registry.ApplyOnModels(names, part =>
        {
            part.BecomeNormal();
            part.BecomeSingleHide();
        });
        Canvas.OpenMultiChoose(false);
    }

    /// <summary>Selects the parts of a layer; templates that hold them are loaded first.</summary>
    public void selectLayer(string data)
    {
        isSelectLayer = true;
        // The callback does the selecting. The message below is sent when this call returns, not
        // from the callback.
        Registry.SearchAddTemplatesShowModels(data, ModelControll.AllowedTemplates, selectLayerShowModels);
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.MultiSelectionClose, "");
    }

    public void selectLayerShowModels(string data)
    {
        string[] names = Split(data);
        RightMenuUIcontroll.instance?.RefreshRightMenuByModelNames(names);
        TellFound(Registry.SelectModels(names));
        // Counts the names asked for, not the parts found; a last choice of null leaves the model
        // info alone.
        if (names.Length == 1 && Registry.getLastChoose() is { } single)
        {
            ModelClickController.instance?.SetModelInfo(single);
        }

        if (Registry.mulModelList.Count > 0 && Canvas.ImageNoModel.Alive() is { } picture)
        {
            picture.IsOn = false;
        }
    }

    /// <summary>Selects these parts too.</summary>
    public void AddModelToMultiple(string data)
    {
        Registry.searchMulState = true;
        string[] names = Split(data);
        RightMenuUIcontroll.instance?.RefreshRightMenuByModelNames(names);
        TellFound(Registry.AddModelToMultiple(names));
    }

    /// <summary>
    /// "a,,b," gives "a" and "b", and empty text gives no names. Spaces stay, so "a, b" gives " b"
    /// as its second name.
    /// </summary>
    private static string[] Split(string data) => data.Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static void TellFound(IReadOnlyCollection<Model> found)
    {
        // Leaving here keeps empty groups out of mulModelList and spares CentreOf an empty
        // collection.
        if (found.Count == 0)
        {
            EngineMessageManager.SendMessageToRN(SceneInnerMessage.notFoundModel, null, "");
            return;
        }

        OlderFocus.GoTo(Registry.CentreOf(found));
        // The group is a new collection in the order found; OlderCommands.LetGo later compares
        // groups part by part in that order.
        Registry.mulModelList.Add([.. found]);
        EngineMessageManager.SendMessageToRN(SceneInnerMessage.FoundModel, null, "");
    }

    private static void LeaveIsolation()
    {
        // If another kind of sub scene, or none, is current by now, its state and the back step
        // stay untouched.
        if (SceneManagement.instance.CurrentSubScene?.SceneType == IsolationType)
        {
            OlderView.Current.FreeBackKey(Isolation);
            SceneManagement.instance.ClearCurrentSubScene();
            ShotManager.instance?.RecoveryMainSceneShot();
        }
    }

    private string[] Reset(string data)
    {
        // Without a living button the names are still split and returned.
        reset.Alive()?.OnClick.Call();
        return Split(data);
    }
}

/*
 * Opens scenes over the panel's own scene and sends film addresses out as messages. Every scene
 * goes through one private method that adds it as an overlay. The methods that need a panel first
 * show the waiting display in the panel's orientation, then build the scene with the panel's view,
 * where several pick a different scene class while CareMode is on. Data that a scene does not get
 * through its constructor is left with SceneManagement beforehand, so it must be sent before the
 * scene is opened.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What opens from an information panel: scenes over its own scene, and films.</summary>
internal sealed class PanelScenes(BaseFunction panel)
{
    /// <summary>
    /// Null when the panel is no BaseModelFunction or its view is no AnatomyModelView; the scenes
    /// for ends, supply and landmarks then get null, while OpenSelection gives up.
    /// </summary>
    private AnatomyModelView? View => (panel as BaseModelFunction)?.ModelView as AnatomyModelView;

    public static void PlayVideo(string title, string url) =>
        EngineMessageManager.Instance.SendMessageToRN(new EngineMessage
        {
            name = "videoUrl",
            data = new JsonObject { ["videoUrl"] = url, ["title"] = title },
        });

    public static void OpenMotion(string am_no, string modelName) =>
        Open(MuscleMotionScene.For(am_no, modelName));

    public static void OpenTooth(string tooth) => Open(new OralPouMianKeltoScene(tooth, "OralPouMian", tooth));

    /// <summary>Leaves the next scene the motions to switch between and the muscle that they were chosen for.</summary>
    /// <returns>The muscle's name; empty without a muscle.</returns>
    public static string HandOver(AnimationContent motions, JsonObject? muscle)
    {
        // Sent before the check for a muscle, so the next scene gets its motions even when none
        // was chosen.
        SceneManagement.instance.SendParaToNextScene("animListData", motions.animationList);
        if (muscle is null)
        {
            return "";
        }

        string name = muscle.RelatedName();
        // The names are written into a deep copy, so the record passed in keeps its own ModelName.
        var chosen = (JsonObject)muscle.DeepClone();
        chosen["ModelName"] = name;
        // A name ending in "_L" gets its "_R" partner; a name without "_L" is its own mirror name.
        chosen["MirrorModelName"] = name.Replace("_L", "_R");
        SceneManagement.instance.SendParaToNextScene("chooseModelData", chosen);
        return name;
    }

    /// <summary>Where a muscle begins and ends.</summary>
    public void OpenEnds(SSPContent ends)
    {
        ShowWaiting();
        string muscle = PartGroups.TextWith(ends.mod_name);
        Open(CareMode.IsOn
            ? new SingleQzdSceneGH(ends, muscle, "START_STOP", View)
            : new SingleQzdKeltoScene(ends.mod_name, "START_STOP", View, ends, muscle, PPTRkeyMode.CopyPTT));
    }

    /// <summary>The vessels and nerves of a muscle.</summary>
    public void OpenSupply(XGSJContent supply)
    {
        ShowWaiting();
        string muscle = PartGroups.TextWith(supply.highModelName);
        Open(CareMode.IsOn
            ? new ArteryNerveSceneGH(supply, muscle, "ARTERY_SUPPORT", View)
            : new ArteryNerveKeltoScene(supply.highModelName, "ARTERY_SUPPORT", View, supply, muscle));
    }

    /// <summary>A landmark of a bone, among all that its list showed.</summary>
    public void OpenLandmark(BZJGXT row, List<BZJGXT> rows)
    {
        string type = row.type switch
        {
            MenuType.BZ => "BONE_SIGN",
            MenuType.JG => "BONE_STRUCTRURE",
            MenuType.XT => "BONE_Form",
            _ => "",
        };
        ShowWaiting();
        string colour = $"{row.r},{row.g},{row.b}";
        // The same text goes to the next scene and to the constructor: r 12, g 34 and b 56 give
        // "12,34,56".
        SceneManagement.instance.SendParaToNextScene("chooseBZJGData", colour);
        Open(SingleGxBzjgKeltoScene.For(type, View, row.sm_name, colour, rows, row.type));
    }

    /// <summary>The selected parts alone.</summary>
    /// <returns>Whether anything was selected.</returns>
    public bool OpenSelection()
    {
        // The pattern fails alike for another kind of view, no selection, no name list and an
        // empty one, before the waiting display appears. PartOperations counts the button only on
        // true.
        if (View is not { } view
            || view.SelectManager.GetCurrentSelectionInformation() is not { SelectionModelNameList.Count: > 0 } selection)
        {
            return false;
        }

        ShowWaiting();
        Log.Info("单独显示");
        bool isSingle = view.isOneSingleModel(selection.SelectionModelNameList);
        Open(CareMode.IsOn
            ? new IsoLateSceneGH(view, isSingle, selection.MultiSelectFlag)
            : new IsolateKeltoScene(view, isSingle, selection.MultiSelectFlag, PPTRkeyMode.CopyPTT));
        return true;
    }

    private static void Open(BaseKeltoScene scene) => SceneManagement.Open(scene, AddScentType.Overlay);

    internal static void ShowWaiting(bool isHorizontal) =>
        ProductLoadingManager.SetProgressPanelState(isHorizontal, true, 0, LOAD_STATE.WAIT, true, "");

    private void ShowWaiting() => ShowWaiting(panel.UiManager.IsHorizontal);
}

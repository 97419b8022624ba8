namespace Kelto.Module;

/// <summary>Scenes for views that were saved, for example on a slide.</summary>
public static partial class KeltoSceneFactory
{
    private const string StartStop = "START_STOP";

    private static readonly HashSet<string> details = ["BONE_SIGN", "BONE_STRUCTRURE", "BONE_Form"];

    /// <summary>Saved views of these may show labels.</summary>
    private static readonly HashSet<string> labelled =
    [
        .. details, "MODELS", "KEVR_MODELS", "DetailSystem", "LCJP_MODELS", "Oral",
        "ALL_BONE_SIGN", "ALL_BONE_STRUCTRURE", "ALL_BONE_Form", "CLD",
    ];

    /// <summary>Their content alone makes no scene here.</summary>
    private static readonly HashSet<string> markedOnly =
        ["ISOLATE", "OralPouMian", "CirculatorySystem", "DEEP_MOTION", "GJYD", "JGCS", "KAYA", "FBX_TOOL"];

    private static readonly SceneTable<MarkSceneForAttribute> marked =
        new(typeof(MarkerEntity), typeof(BaseModelView), typeof(PPTRkeyMode));

    /// <summary>The scene of a saved view, or of a view without a mark, and the content row that was found.</summary>
    public static (BaseKeltoScene? Scene, kevr_noun? Noun) GetKeltoSceneByMarker(
        MarkerEntity? mark, BaseModelView? view, PPTRkeyMode mode, string nounNo)
    {
        kevr_noun? row = mark?.KevrNoun ?? SceneManagement.instance.GetNounDBData(mark?.nounNo ?? nounNo);
        BaseKeltoScene? scene = SceneOfButton(mark, view, mode);
        return (scene ?? (row is null ? null : SceneOfRow(row, mark, view, mode, nounNo)), row);
    }

    private static BaseKeltoScene? SceneOfButton(MarkerEntity? mark, BaseModelView? view, PPTRkeyMode mode)
    {
        string type = mark?.btnType ?? "";
        return HasViews(mark) && details.Contains(type) ? Label(mark!, type)
            : type == StartStop || details.Contains(type) ? marked.Make(type, mark, view, mode)
            : null;
    }

    private static BaseKeltoScene? SceneOfRow(
        kevr_noun row, MarkerEntity? mark, BaseModelView? view, PPTRkeyMode mode, string nounNo)
    {
        string type = row.sceneType;
        if (HasViews(mark) && labelled.Contains(type))
        {
            return Label(mark!, details.Contains(type) ? type : "");
        }

        if (type == StartStop)
        {
            return null; // only a button leads there
        }

        // Elsewhere a mark restores itself only when no other content was asked for.
        bool isOnlyMarked = markedOnly.Contains(type);
        MarkerEntity? restored = isOnlyMarked || string.IsNullOrWhiteSpace(nounNo) ? mark : null;
        return marked.Make(type, restored, view, mode) ?? (isOnlyMarked ? null : catalogue.Make(type, row, row.nounNo, mode));
    }

    private static bool HasViews(MarkerEntity? mark) => mark?.markerViews.Count > 0;

    private static LabelKeltoScene Label(MarkerEntity mark, string sceneType) =>
        new(mark, LabelMode.ShowLabelMode, sceneType, PPTRkeyMode.PptTeach);
}

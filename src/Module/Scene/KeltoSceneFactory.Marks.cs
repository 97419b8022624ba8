/*
 * Chooses and builds the scene that shows a saved view again, or the view on screen when there is
 * no mark. The content row is looked up first, but the mark's button type has the first say about
 * the scene, and the row's scene type decides only when that gives nothing. Marks that hold views
 * become label scenes in most cases, while single bone and start-stop scenes take their content
 * from the view that is passed in. A null scene means that nothing fits, and the row is returned
 * all the same.
 */
namespace Kelto.Module;

/// <summary>Scenes for views that were saved, for example on a slide.</summary>
public static partial class KeltoSceneFactory
{
    /// <summary>
    /// Each entry joins the pieces of one muscle with commas. getMuscle returns the first entry
    /// that contains the name as a substring, so order matters: "TunDaJi_R_01" also occurs inside
    /// "NX_TunDaJi_R_01", and finds its own group only because that stands before the NX ones.
    /// "SanJiaoJi_R_02" gives all three right pieces; a name in no entry comes back unchanged.
    /// </summary>
    private static readonly string[] muscleGroups =
    [
        "GongErTouJiChangTou_R,GongErTouJiDuanTou_R,GongErTouJiJiJian_R",
        "GongErTouJiChangTou_L,GongErTouJiDuanTou_L,GongErTouJiJiJian_L",
        "GongSanTouJiChangTou_R,GongSanTouJiNeiCeTou_R,GongSanTouJiJian_R,GongSanTouJiWaiCeTou_R",
        "GongSanTouJiChangTou_L,GongSanTouJiJian_L,GongSanTouJiNeiCeTou_L,GongSanTouJiWaiCeTou_L",
        "KuanGu_QiaGu_R,KuanGu_ChiGu_R,KuanGu_ZuoGu_R",
        "KuanGu_QiaGu_L,KuanGu_ChiGu_L,KuanGu_ZuoGu_L",
        "MaoZhuangJianMo,EJi,ZhenJi_R,ZhenJi_L",
        "SanJiaoJi_R_01,SanJiaoJi_R_02,SanJiaoJi_R_03",
        "SanJiaoJi_L_01,SanJiaoJi_L_02,SanJiaoJi_L_03",
        "XieFangJi_R_01,XieFangJi_R_02,XieFangJi_R_03",
        "XieFangJi_L_01,XieFangJi_L_02,XieFangJi_L_03",
        "XiongDaJi_R_01,XiongDaJi_R_02,XiongDaJi_R_03",
        "XiongDaJi_L_01,XiongDaJi_L_02,XiongDaJi_L_03",
        "TunDaJi_L_02,TunDaJi_L_01",
        "TunDaJi_R_02,TunDaJi_R_01",
        "NX_TunDaJi_R_01,NX_TunDaJi_R_02",
        "NX_TunDaJi_L_01,NX_TunDaJi_L_02",
    ];

    /// <summary>The scene of a saved view, or of a view without a mark, and the content row that was found.</summary>
    public static (BaseKeltoScene? Scene, kevr_noun? Noun) GetKeltoSceneByMarker(
        MarkerEntity? mark, BaseModelView view, PPTRkeyMode mode, string nounNo)
    {
        // The mark's own row wins, then a lookup by the mark's number; the nounNo argument is used
        // only when the mark has none.
        kevr_noun? row = mark?.KevrNoun ?? SceneManagement.instance.GetNounDBData(mark?.nounNo ?? nounNo);
        BaseKeltoScene? scene = SceneOfButton(mark, view, mode);
        // A button type that is known but doesn't fit the view, such as "START_STOP" without a
        // SingleQzdModelView, also ends up here and lets the row decide.
        return (scene ?? (row is null ? null : SceneOfRow(row, mark, view, mode, nounNo)), row);
    }

    /// <summary>All pieces of the muscle that a name belongs to.</summary>
    internal static string getMuscle(string name) =>
        Array.Find(muscleGroups, group => group.Contains(name, StringComparison.Ordinal)) ?? name;

    /// <summary>
    /// Gives null for a missing mark or another button type, which hands the choice to SceneOfRow.
    /// </summary>
    private static BaseKeltoScene? SceneOfButton(MarkerEntity? mark, BaseModelView view, PPTRkeyMode mode) =>
        mark?.btnType switch
        {
            "START_STOP" => CreateSingleQzdScene(view, mode),
            "BONE_SIGN" or "BONE_STRUCTRURE" or "BONE_Form" => HasViews(mark)
                ? Label(mark, mark.btnType)
                : CreateSingleBzjgScene(view, mode),
            _ => null,
        };

    private static BaseKeltoScene? SceneOfRow(
        kevr_noun row, MarkerEntity? mark, BaseModelView view, PPTRkeyMode mode, string nounNo)
    {
        // A mark restores itself only when no other content was asked for.
        MarkerEntity? restored = string.IsNullOrWhiteSpace(nounNo) ? mark : null;
        // Saved views go first, then a mark that may restore itself, then the plain content. With
        // a number asked for and a mark without views, the scene opens from row.nounNo and the
        // mark is not restored.
        switch (row.sceneType)
        {
            case "MODELS" or "KEVR_MODELS" or "DetailSystem" or "LCJP_MODELS":
                return HasViews(mark) ? Label(mark!, "")
                    : restored is not null ? new ModelsKeltoScene(restored, mode)
                    : new ModelsKeltoScene(row.nounNo, mode);
            case "Oral":
                return HasViews(mark) ? Label(mark!, "")
                    : restored is not null ? new OralSceneController(restored, mode)
                    : new OralSceneController(row.nounNo, mode);
            // The condition covers all four types. Without views they fall through to the
            // catalogue at the end.
            case "ALL_BONE_SIGN" or "ALL_BONE_STRUCTRURE" or "ALL_BONE_Form" or "CLD" when HasViews(mark):
                return Label(mark!, "");
            case "BONE_SIGN" or "BONE_STRUCTRURE" or "BONE_Form":
                return HasViews(mark) ? Label(mark!, row.sceneType) : CreateSingleBzjgScene(view, mode);
            // This type and the next two can only be rebuilt from a mark; a row alone gives no
            // scene.
            case "ISOLATE":
                return mark is null ? null : new IsolateKeltoScene(mark, mode);
            case "OralPouMian":
                return mark is null ? null : new OralPouMianKeltoScene(mark, mode);
            case "CirculatorySystem":
                return mark is null ? null : new CirculatorySystemScene(mark, mode);
            // Named here so that the catalogue is never asked for them.
            case "DEEP_MOTION" or "GJYD" or "JGCS" or "KAYA" or "FBX_TOOL":
                return null;
            default:
                // A type that the catalogue doesn't hold gives null, not an exception.
                return catalogue.GetValueOrDefault(row.sceneType)?.Invoke(row, mode);
        }
    }

    /// <summary>
    /// A missing mark compares as false, so a true answer also proves that the mark is there. The
    /// callers' "mark!" rests on this.
    /// </summary>
    private static bool HasViews(MarkerEntity? mark) => mark?.markerViews.Count > 0;

    /// <summary>
    /// Label scenes open in PptTeach whatever mode the caller was given.
    /// </summary>
    private static LabelKeltoScene Label(MarkerEntity mark, string sceneType) =>
        new(mark, LabelMode.ShowLabelMode, sceneType, PPTRkeyMode.PptTeach);

    private static SingleQzdKeltoScene? CreateSingleQzdScene(BaseModelView view, PPTRkeyMode mode)
    {
        // Needs both the right kind of view and a chosen row in it; the mark plays no part in the
        // content.
        if (view is not SingleQzdModelView { curQzdInfo: { } row })
        {
            return null;
        }

        var content = new SSPContent
        {
            mod_name = row.mod_name, ch_name = row.ch_name, en_name = row.en_name, load_model_list = row.load_model_list,
            start_model = row.start_model, qr = row.qr, qg = row.qg, qb = row.qb,
            stop_model = row.stop_model, zr = row.zr, zg = row.zg, zb = row.zb,
            start_desc = row.start_desc, stop_desc = row.stop_desc, camera_params = row.camera_params,
        };
        // The scene gets the piece's own name and, beside it, the whole group from getMuscle.
        return new SingleQzdKeltoScene(row.mod_name, "START_STOP", null, content, getMuscle(row.mod_name), mode);
    }

    /// <summary>
    /// Model, type and parameter come from the marker shown in the view: from its own fields when
    /// its button type is one of the three bone types, otherwise from its content row.
    /// </summary>
    private static SingleGxBzjgKeltoScene? CreateSingleBzjgScene(BaseModelView view, PPTRkeyMode mode)
    {
        if (view is not BzjgXtModelView { currentShowMarker: { } mark })
        {
            return null;
        }

        (string? model, string? type, string? parameter) = mark.btnType is "BONE_SIGN" or "BONE_STRUCTRURE" or "BONE_Form"
            ? (mark.nounNo, mark.btnType, mark.note)
            : (mark.KevrNoun?.nounNo, mark.KevrNoun?.sceneType, mark.KevrNoun?.nounType);
        // Also catches a marker without a content row, for which all three values are null.
        if (string.IsNullOrWhiteSpace(model) || string.IsNullOrWhiteSpace(type) || string.IsNullOrWhiteSpace(parameter))
        {
            return null;
        }

        string splitType = BzjgXtModelView.GetTypeBySceneType(type);
        // The menu is looked up by model and split type, and only content of this kind carries the
        // list that the scene needs.
        if (ModelMessageDefined.GetInstance().getMenuWithType(model, splitType)?.content is not BZJGXTContent content)
        {
            return null;
        }

        // Left for the next scene before that scene is constructed, and only after every check has
        // passed, so that a null result leaves no parameter behind for some other scene.
        SceneManagement.instance.SendParaToNextScene("chooseBZJGData", parameter);
        return new SingleGxBzjgKeltoScene(model, type, null, model, parameter, content.BZJGXTList, splitType, mode);
    }
}

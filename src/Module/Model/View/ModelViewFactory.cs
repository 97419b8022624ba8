/*
 * Builds the view for a saved mark from one table, where a row names the scene types it serves,
 * the maker of the view and the additions put on it afterwards. GetModelViewByType finds the row,
 * calls its maker with the scene and the mark, and then runs the additions in array order on the
 * finished view. Most makers are lambdas that call a constructor, while Body is shared by three
 * rows and Saved packs the arguments for animation views. Nothing is kept between calls, so each
 * call makes a new view.
 */
using System.Numerics;

namespace Kelto.Module;

/// <summary>Makes the view that shows a saved mark inside a scene, with what was saved on top of the model.</summary>
public sealed class ModelViewFactory
{
    /// <summary>
    /// May give null, as some rows go through a Create method instead of a constructor; the
    /// additions are then left out.
    /// </summary>
    private delegate BaseModelView? Maker(BaseKeltoScene scene, MarkerEntity mark);

    /// <summary>
    /// Handed to the views made here, except in the BONE and START_STOP rows, whose Create methods
    /// are given no place.
    /// </summary>
    private static readonly Vector3 place = new(0, 0, -4.5f);

    /// <summary>Which view shows a saved mark of a kind of content, and what it adds to the view, in this order.</summary>
    private static readonly (string[] SceneTypes, Maker View, Action<BaseModelView, MarkerEntity>[] Additions)[] rows =
    [
        (["MODELS", "KEVR_MODELS", "LCJP_MODELS", "DetailSystem", "Oral"], Body, [LabelsOrPictures]),
        (["ACU_ERKUO", "ScanModel"], Body, []),
        (["ACU", "ACU_PLUS", "ACU_LITE", "ACU_DONG", "ACU_ERXUE", "AcuSystem", "ACUCutAnatomy", "ANATOMY_TRAIN"],
            (scene, mark) => new ACUModelView(scene, mark, FunctionID.ModelView_Anatomy, place, PPTRkeyMode.None),
            []),
        (["ISOLATE"], (scene, mark) => new SubAnatomyModelView(scene, mark, place, PPTRkeyMode.None), []),
        (["ALL_BONE_Form", "ALL_BONE_STRUCTRURE", "ALL_BONE_SIGN", "CLD"],
            (scene, mark) => new BzjgXtModelView(scene, mark, FunctionID.ModelView_Anatomy, place, PPTRkeyMode.None),
            [BoneLabels, Pictures]),
        (["BONE_Form", "BONE_STRUCTRURE", "BONE_SIGN"], BzjgXtModelView.Create, [BoneLabels]),
        (["ALL_START_STOP"],
            (scene, mark) => new QzdModelView(scene, mark, FunctionID.ModelView_Anatomy, place, PPTRkeyMode.None), [Pictures]),
        (["START_STOP"], (scene, mark) => SingleQzdModelView.Create(scene, mark.KevrNoun?.nounNo ?? mark.nounNo ?? "", mark), []),
        (["PSJ"], (scene, mark) => new PSJModelView(scene, mark, FunctionID.PSJ, place, PPTRkeyMode.None), [Pictures]),
        (["CFD"], (scene, mark) => new CFDModelViewV2(scene, mark, FunctionID.CFD, place, PPTRkeyMode.None), []),
        (["CirculatorySystem"],
            (scene, mark) => CirculatorySystemModelView.Create(
                scene, mark, FunctionID.ModelView_Anatomy, place, PPTRkeyMode.None),
            []),
        (["CranialNerve"],
            (scene, mark) => new CranialNerveModelView(scene, mark, FunctionID.ModelView_Anatomy, place, PPTRkeyMode.None), []),
        (["OralPouMian"],
            (scene, mark) => new OralPouMianModelView(scene, mark, FunctionID.ModelView_Anatomy, place, PPTRkeyMode.None),
            []),
        (["KF_ANIMATION", "SPORT_ANIMATION"], (scene, mark) => new BuildingUpBodyModelView(Saved(scene, mark), ""), []),
        (["YOGA_ANIMATION", "MUSCLE_ANIMATION", "GUPEN_ANIMATION", "GUANJIE_ANIMATION"], (scene, mark) => new AnimationModelView(Saved(scene, mark), ""), []),
        (["FREE_ANIMATION"], (scene, mark) => new FreeAnimModelView(Saved(scene, mark)), []),
        (["DZFX"], (scene, mark) => new PhasesAnimationModelView(Saved(scene, mark)), []),
        (["LCJP_ANIMATION"], (scene, mark) => new ClinicalModelView(Saved(scene, mark), PPTRkeyMode.None), []),
        (["KF_V2_ANIMATION"], Body, []),
    ];

    /// <summary>None for contents that can't be saved as a view.</summary>
    public static BaseModelView? GetModelViewByType(BaseKeltoScene scene, MarkerEntity mark, string sceneType)
    {
        // Names must match exactly, including case. Without a match, Find gives a default tuple
        // whose fields are all null, which is why View is called with a question mark below.
        var row = Array.Find(rows, row => row.SceneTypes.Contains(sceneType));
        BaseModelView? view = row.View?.Invoke(scene, mark);
        if (view is not null)
        {
            // A view exists only if a row was found, so Additions can't be null here. For
            // ALL_BONE_Form, BoneLabels runs first and Pictures second.
            Array.ForEach(row.Additions, add => add(view, mark));
        }

        return view;
    }

    private static ViewDescription Saved(BaseKeltoScene scene, MarkerEntity mark) =>
        new(scene, FunctionID.ModelView_Anatomy, new MarkContent(mark, PPTRkeyMode.None), place);

    /// <summary>
    /// Its narrower return type still fits Maker, so rows can name it directly without a lambda.
    /// </summary>
    private static FullAnatomyModelView Body(BaseKeltoScene scene, MarkerEntity mark) =>
        new(scene, mark, FunctionID.ModelView_Anatomy, place, PPTRkeyMode.None);

    /// <summary>
    /// The new object is dropped at once, so its constructor has to do all the work on the view.
    /// </summary>
    private static void Pictures(BaseModelView view, MarkerEntity mark) =>
        _ = new ImportImageFunction(view, mark, FunctionID.ImportImage, true);

    private static void LabelsOrPictures(BaseModelView view, MarkerEntity mark)
    {
        // Labels win: a single entry in markerViews is enough to leave the pictures out.
        if (mark.markerViews.Count > 0)
        {
            _ = new ModelLabelFunction(view, FunctionID.Label, true, LabelMode.ShowLabelMode, mark, false, PPTRkeyMode.None);
        }
        else
        {
            Pictures(view, mark);
        }
    }

    /// <summary>
    /// Unlike LabelsOrPictures, this adds nothing when markerViews is empty. Rows that want
    /// pictures too list Pictures themselves, so a mark there can get both.
    /// </summary>
    private static void BoneLabels(BaseModelView view, MarkerEntity mark)
    {
        if (mark.markerViews.Count > 0)
        {
            _ = new BzJgLabelFunction(view, FunctionID.Label, true, LabelMode.ShowLabelMode, mark, false, PPTRkeyMode.None);
            _ = new OutLineFunction(view, FunctionID.All, true);
        }
    }
}

using System.Numerics;

namespace Kelto.Module;

/// <summary>Makes the view that shows a saved mark inside a scene, with what was saved on top of the model.</summary>
public sealed class ModelViewFactory
{
    private static readonly Vector3 place = new(0, 0, -4.5f);

    /// <summary>None for contents that can't be saved as a view.</summary>
    public static BaseModelView? GetModelViewByType(BaseKeltoScene scene, MarkerEntity mark, string sceneType)
    {
        bool hasLabels = mark.markerViews.Count > 0;
        switch (sceneType)
        {
            case "MODELS" or "KEVR_MODELS" or "LCJP_MODELS" or "DetailSystem" or "Oral":
                return hasLabels ? WithLabels(Body(scene, mark), mark) : WithPictures(Body(scene, mark), mark);
            case "ISOLATE":
                return new SubAnatomyModelView(scene, mark, place, PPTRkeyMode.None);
            case "ALL_BONE_Form" or "ALL_BONE_STRUCTRURE" or "ALL_BONE_SIGN" or "CLD":
                return WithPictures(WithBoneLabels(Body(scene, mark), mark), mark);
            case "BONE_Form" or "BONE_STRUCTRURE" or "BONE_SIGN":
                return WithBoneLabels(Body(scene, mark), mark);
            case "ALL_START_STOP" or "PSJ":
                return WithPictures(Body(scene, mark), mark);
            case "CirculatorySystem":
                return CirculatorySystemModelView.Create(scene, mark, FunctionID.ModelView_Anatomy, place, PPTRkeyMode.None);
            case "OralPouMian":
                return new OralPouMianModelView(scene, mark, FunctionID.ModelView_Anatomy, place, PPTRkeyMode.None);
            case "CFD":
                return Body(scene, mark, FunctionID.CFD);
            case "ACU_ERKUO" or "ScanModel" or "ACU" or "ACU_PLUS" or "ACU_LITE" or "ACU_DONG" or "ACU_ERXUE"
                or "AcuSystem" or "ACUCutAnatomy" or "ANATOMY_TRAIN" or "START_STOP"
                or "CranialNerve" or "KF_ANIMATION" or "SPORT_ANIMATION" or "YOGA_ANIMATION"
                or "MUSCLE_ANIMATION" or "GUPEN_ANIMATION" or "GUANJIE_ANIMATION" or "FREE_ANIMATION" or "DZFX"
                or "LCJP_ANIMATION" or "KF_V2_ANIMATION":
                return Body(scene, mark);
            default:
                return null;
        }
    }

    /// <summary>Topics whose own view is still to be built show their model alone.</summary>
    private static FullAnatomyModelView Body(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id = FunctionID.ModelView_Anatomy) =>
        new(scene, mark, id, place, PPTRkeyMode.None);

    private static BaseModelView WithPictures(BaseModelView view, MarkerEntity mark)
    {
        _ = new ImportImageFunction(view, mark, FunctionID.ImportImage, true);
        return view;
    }

    private static BaseModelView WithLabels(BaseModelView view, MarkerEntity mark)
    {
        _ = new ModelLabelFunction(view, FunctionID.Label, true, LabelMode.ShowLabelMode, mark);
        return view;
    }

    private static BaseModelView WithBoneLabels(BaseModelView view, MarkerEntity mark)
    {
        if (mark.markerViews.Count > 0)
        {
            _ = new BzJgLabelFunction(view, FunctionID.Label, true, LabelMode.ShowLabelMode, mark);
            _ = new OutLineFunction(view, FunctionID.All, true);
        }

        return view;
    }
}

using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The tools of a detail scene in large print. On a bone's details a mark can be begun.</summary>
public class SubLeftMenuFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive, int order)
    : TeachSubSceneFunction(mv, fid, defaultEventActive, order)
{
    private bool IsOfBone => GetScene().SceneType is "BONE_Form" or "BONE_SIGN" or "BONE_STRUCTRURE";

    protected override string PackageName => "GH_firstPage";

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        if (UiManager.IsHorizontal && IsOfBone)
        {
            UiComponent page = CurrentGcomponent!.TargetPanel;
            page.SetControllerIndex("bzjgCtrl", 1);
            CurrentGcomponent.AddEvent("mark", PanelEventType.Onclick, EnterMarking);
        }
    }

    public void EnterMarking()
    {
        BaseKeltoScene scene = GetScene();
        if (scene.tempNoun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog(scene.SceneType, $"{noun.nounName}-标记-新建标记", noun.nounNo, "");
        }

        if (ModelView is BzjgXtModelView bone)
        {
            var mark = new MarkerEntity { nounNo = bone.GetCurSmName(), btnType = scene.SceneType, note = bone.GetRgb() };
            SceneManagement.Open(
                new LabelKeltoScene(mark, LabelMode.EditLabelMode, scene.SceneType, PPTRkeyMode.CopyPTT), AddScentType.Overlay);
        }
    }
}

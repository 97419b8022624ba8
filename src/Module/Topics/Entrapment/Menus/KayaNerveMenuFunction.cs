/*
 * Fills the first level's list with the nerves whose noun_no matches the view's content; the base
 * class announces a choice as KayaSelectNerve.
 */
namespace Kelto.Module;

/// <summary>The nerves of the content.</summary>
public class KayaNerveMenuFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : KayaListFunction(view, fid, defaultEventActive, ListFor(view), SceneMessageCMD.KayaSelectNerve)
{
    private static MultiStyleList? ListFor(BaseModelView view) => KayaDefined.GetInstance().GetNerveListUiData(
        KayaNerveDefined.GetInstance().GetNerveListByNoun(view.Scene.tempNoun?.nounNo ?? ""));
}

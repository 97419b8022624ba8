/*
 * Lists the trapping points of the nerve held by KayaSecondScene and keeps the marked entry in
 * step with the view. Choosing an entry sends KayaSelectKayaDian through the base class to the
 * other functions; the same message coming from elsewhere marks its point here through
 * SelectListItem.
 */
namespace Kelto.Module;

/// <summary>The points of a nerve. A point chosen on the model is marked here too.</summary>
public class KayaDianMenuFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : KayaListFunction(view, fid, defaultEventActive, ListFor(view), SceneMessageCMD.KayaSelectKayaDian)
{
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.KayaSelectKayaDian && para is kevr_kaya_info_v2 point)
        {
            SelectListItem(point);
        }
    }

    public void SelectListItem(kevr_kaya_info_v2 row)
    {
        if (Entries is not { multiStyleLists: [var group, ..] })
        {
            return;
        }

        // The name of an entry is the point's kaya_no, not the title on screen, so points with
        // equal titles stay apart.
        int index = group.children.FindIndex(entry => entry.name == row.kaya_no);
        if (index < 0)
        {
            kelto_log.error_log("未找到卡压点 ：" + row.kay_ch_name);
        }
        else
        {
            UpdateUIStatus(group, index);
        }
    }

    private static MultiStyleList? ListFor(BaseModelView view) => KayaDefined.GetInstance().GetKayaDianListUiData(
        KayaInfoDefined.GetInstance().GetListByNerveNo((view.Scene as KayaSecondScene)?.CurKayaNo ?? ""));
}

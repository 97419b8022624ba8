/*
 * Fills the message panel of the first level from the chosen nerve: its text, supplied muscles,
 * video and the way to its trapping points. The base class keeps the row that KayaSelectNerve
 * brings and builds the panel from TitleOf and MenusOf. KayaDianClick opens KayaSecondScene over
 * this level with that nerve and the current camera.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Tells about the chosen nerve; one of its menus leads to the points where it can be trapped.</summary>
public class KayaNerveModelMessageFunction(BaseModelView view, FunctionID fid, bool active)
    : KayaMessageFunction<kevr_kaya_nerve_v2>(view, fid, active)
{
    protected override bool IsDeeper => true;

    protected override SceneMessageCMD ChosenMessage => SceneMessageCMD.KayaSelectNerve;

    protected override string TitleOf(kevr_kaya_nerve_v2 row) => row.ch_name;

    /// <summary>
    /// KayaMenus leaves out a menu whose value is blank, so a nerve without dingwei_video_url gets
    /// no video entry.
    /// </summary>
    protected override List<ModelMenu> MenusOf(kevr_kaya_nerve_v2 row) => new KayaMenus()
        .Add("190", MenuType.text, row.info, new TextContent { text = row.info })
        .Add("208", MenuType.zhipeiMuscle, row.load_muscle, null, Switch(SceneMessageCMD.KayaZhiPeiMuscle, "支配肌肉"))
        .Add("209", MenuType.video, row.dingwei_video_url, new SingleVideoContent { video_url = row.dingwei_video_url, title = row.ch_name })
        .Add("300", MenuType.kayadian, row.nevel_no, null, (_, button) => KayaDianClick(button), isSingle: true)
        .Menus;

    private void KayaDianClick(UiObject button)
    {
        if (button.DataB is MenuItemData && Chosen is { } nerve)
        {
            kelto_log.kelto_write_log("点击了卡压点：" + nerve.nevel_no);
            KayaSecondScene.Build(
                nerve, ModelView.GetCameraParam(), GetScene().tempNoun?.nounNo ?? "", PPTRkeyMode.CopyPTT, AddScentType.Overlay);
        }
    }
}

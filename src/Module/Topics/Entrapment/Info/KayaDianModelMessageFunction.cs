/*
 * Fills the message panel of the second level from the chosen kevr_kaya_info_v2 row. The base
 * class takes the row from KayaSelectKayaDian, keeps it as Chosen and asks here for its title and
 * menus. Menu 302 toggles the trapping structures by a message to the view, while menu 303 opens
 * KayaThirdScene over this level.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Tells about the chosen point; one of its menus leads to the areas that suffer.</summary>
public class KayaDianModelMessageFunction(BaseModelView view, FunctionID fid, bool active)
    : KayaMessageFunction<kevr_kaya_info_v2>(view, fid, active)
{
    protected override bool IsDeeper => true;

    protected override SceneMessageCMD ChosenMessage => SceneMessageCMD.KayaSelectKayaDian;

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        InitDetailMenu();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.Reset)
        {
            // Runs after the base has cleared Chosen, so the detail menu is set up as on creation,
            // with no point chosen.
            InitDetailMenu();
        }
    }

    protected override string TitleOf(kevr_kaya_info_v2 row) => row.kay_ch_name;

    protected override List<ModelMenu> MenusOf(kevr_kaya_info_v2 row) => new KayaMenus()
        .Add("301", MenuType.text, row.zhengzhuang, new TextContent { text = row.zhengzhuang })
        .Add("302", MenuType.kayajirou, row.kayawu, new TextContent { text = row.kayawu }, Switch(SceneMessageCMD.KayaJieGou, "卡压结构"))
        .Add("303", MenuType.yinxiangbuwei, row.yinxiangbuwei_no, new TextContent { text = row.yinxiangbuwei_no },
            (_, button) => YinXiangBuWeiClick(button), isSingle: true)
        .Menus;

    private void YinXiangBuWeiClick(UiObject button)
    {
        // Chosen is null before the first choice and after Reset; the click then opens nothing.
        if (button.DataB is MenuItemData && Chosen is { } point)
        {
            kelto_log.kelto_write_log("影响部位");
            KayaThirdScene.Build(
                point.yinxiangbuwei_no, ModelView.GetCameraParam(), GetScene().tempNoun?.nounNo ?? "", PPTRkeyMode.CopyPTT,
                AddScentType.Overlay);
        }
    }
}

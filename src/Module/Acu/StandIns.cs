/*
 * Opens a panel for one acupoint and fills it with a fixed sample point from the content database.
 * UiInstance must run first: it creates the panel's agent, keeps it in CurrentGcomponent and binds
 * the panel to this object. UiInstanceAfter then reads the point and hands its details out through
 * the ShowModelDetail callback, so a listener has to be set by then.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Shows one acupoint to the panel of acupoints.</summary>
[StandIn]
public class AcuModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active)
{
    /// <summary>
    /// The order of the columns matters, as the reader takes them by index 0 to 2.
    /// </summary>
    private const string Sample = "select qiu, acu_name, code from acu_submodel where acu_name = ? order by rowid";

    public Action<AcuModelDetailData>? ShowModelDetail { get; set; }

    public Action<bool>? SetJinZhenAnimMenu { get; set; }

    public Action<bool>? SetNeiBuxunxingUI { get; set; }

    public Action? ClosePouMian { get; set; }

    public Action? ChoosePouMianInfoMenu { get; set; }

    public Action? FayinPlayDown { get; set; }

    public Action? ForceStopPlayAudio { get; set; }

    public bool isHorizontal { get; private set; }

    public UIGcomponentAgent? CurrentGcomponent { get; private set; }

    public override void UiInstance(bool isHorizontal)
    {
        this.isHorizontal = isHorizontal;
        // Only the value 1 picks the other package; any other number leads to the plain one.
        string package = World.Current.Settings.GetInt("GuanHuai") == 1 ? "GuanHuai_LeftDetailMenu" : "LeftDetailMenu";
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, package, "AcuModelMessagePanelV", EventActive, isHorizontal ? UIDisplayArea.Center : UIDisplayArea.Bottom, 30,
            isHorizontal ? AnchorPoint.Null : AnchorPoint.Low_Left);
        ((AcuModelMessageFgui)CurrentGcomponent.TargetPanel).Bind(this);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        // First takes the row with the lowest rowid, and throws if no row has this name.
        var (ball, name, code) = ContentRows.Read(row => (row.Text(0), row.Text(1), row.Text(2)), Sample, "足三里").First();
        // Without a listener the argument isn't evaluated either, so neither text is queried.
        ShowModelDetail?.Invoke(new AcuModelDetailData
        {
            Code = name,
            Name = code,
            ModelMenuListData =
            [
                BaseModelMessageUIFunction.CreateInfoMenu(KeltoAcuSubmodelDefined.QueryDingWeiBySmName(ball)),
                new ModelMenuItemData
                {
                    Name = "操作", Type = MenuType.text, IconUrl = "/icon/acuneedle.png",
                    Data = new TextContent { text = KeltoAcuSubmodelDefined.QueryCaoZuoBySmName(ball) },
                },
            ],
        });
    }

    /// <summary>
    /// Does nothing before UiInstance has set the agent.
    /// </summary>
    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public void ChangeColor() => CurrentGcomponent?.ChangeColor();

    public void PlayVideo(string url) => PanelScenes.PlayVideo("", url);

    public void ShowPouMianMenu(string section)
    {
    }

    public void NeibuxunxingMessageEvent(bool isShown)
    {
    }

    public void JinZhenAnimBtnEvent(bool isShown)
    {
    }
}

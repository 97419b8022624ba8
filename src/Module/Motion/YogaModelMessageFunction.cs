namespace Kelto.Module;

/// <summary>The panel of a yoga or sport motion. A touched muscle is told about in the bar at the top.</summary>
public class YogaModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : FixedMenuMessageFunction(view, fid, active)
{
    private const string OfPart = "select * from kevr_yoga_description where am_no = ? and jr_name = ?";

    private readonly KeltoAnimInfoDefinition? currentAnimData = (view as AnimationModelView)?.GetAnimInfoDefinition();

    /// <summary>Where there is a player, it lies below the sheet's menus.</summary>
    protected override string PortraitPage => ModelView.Functions.Exists(function => function is AnimPanelFunction) ? "PlayerMenuV" : base.PortraitPage;

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        if (currentAnimData is not { } motion)
        {
            return;
        }

        List<ModelMenu> menus = ModelMessageDefined.GetInstance().getMenuList(motion.AmNo, "");
        ShowMenus(motion.AmChName, menus.Count > 0 ? menus : [InformationMenu.Of(motion.AmDescription)]);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.SimpleSelectModelRMUpdate && para is not null && SelectedParts.NamesOf(para) is [var part, ..])
        {
            topInfo?.RefrashInfo(About(part));
        }
        else
        {
            base.ReceiveMessage(source, cmd, para);
        }
    }

    /// <summary>What the muscle does in this motion, else its name.</summary>
    private string About(string part)
    {
        string plain = PublicTools.GetModelNameWithNoPrefix(part);
        kevr_yoga_description? known = new[] { part, plain }
            .SelectMany(name => DBUtils._DBInstance.GetDataByProperty<kevr_yoga_description>(OfPart, currentAnimData?.AmNo, name))
            .FirstOrDefault();
        return known?.jr_description ?? SubmodelDefined.GetInstance().GetDefByName(plain)?.sm_ch_name ?? plain;
    }
}

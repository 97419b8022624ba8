namespace Kelto.Module;

/// <summary>Meridians and acupoints. The button "换菜单" changes between them and the systems of the body.</summary>
[CareSceneFor("ACU", "ACU_LITE", "ACU_PLUS")]
public class AcuSceneGH(string noun) : BaseModelSceneGH(noun)
{
    private AcuModelMessageFunction? message;

    /// <summary>A content may begin with its meridian chosen; the user sees the menus first. A point was searched for.</summary>
    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        if (modelView is ACUModelView { LineManager.CurrentSelectPointName: "" })
        {
            message?.CloseSheet?.Invoke();
        }
    }

    protected override AnatomyModelView CreateModelView() =>
        new ACUModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);

    protected override void AddMenus()
    {
        var view = (ACUModelView)modelView;
        _ = new AcuSearchFunctionGH(view, FunctionID.AcuSearchMenu, true);
        AddRightMenus(view);
        _ = new AcuLeftMenuFunctionGH(view, FunctionID.AcuLeftMenu, AcuLeftType.Default, true, false);
        _ = new MaskFunction(view, FunctionID.AcuQiuRightMenu, AcuQiuMenuListType.Default, true, false);
        message = new AcuModelMessageFunction(view, FunctionID.AcuBottomMenu, true);
        _ = new PouMianMenuFunction(view, FunctionID.PouMianMenu, false);
        AddMessage();
    }

    protected virtual void AddRightMenus(ACUModelView view)
    {
        var body = new RightModelMenu(view, FunctionID.RightMenu, false);
        var change = new RightSwitchFunction(view, FunctionID.AcuRightMenu, true);
        switch (view.GetMenuType())
        {
            case ACUMenuType.System or ACUMenuType.Multiple:
                change.AddPanel(new AcuSystemRightMenuFunction(view, FunctionID.AcuRightMenu, true));
                break;
            case ACUMenuType.JL or ACUMenuType.Point:
                change.AddPanel(new AcuRightGroupMenuFunction(view, FunctionID.AcuQiuRightMenu, true));
                break;
        }

        change.AddPanel(body);
    }
}

/// <summary>Meridians with their collaterals and what else belongs to them.</summary>
[CareSceneFor("AcuSystem")]
public sealed class AcuSystemSceneGH(string noun) : AcuSceneGH(noun)
{
    protected override void AddRightMenus(ACUModelView view) => _ = new AcuSystemRightMenuFunction(view, FunctionID.AcuRightMenu, true);
}

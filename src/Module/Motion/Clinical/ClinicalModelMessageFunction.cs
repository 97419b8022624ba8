namespace Kelto.Module;

/// <summary>The panel of a clinical animation: without a selection it tells about the animation itself.</summary>
public class ClinicalModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active)
{
    protected override bool IsTelling => modelMenus is not null;

    public override void Init()
    {
        base.Init();
        ComponentName = "ClinicalDetailLeftMenu";
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd != SceneMessageCMD.CancelSelect)
        {
            base.ReceiveMessage(source, cmd, para);
        }
        else if (GetScene().tempNoun is { } noun)
        {
            ShowSceneMenu(noun.nounNo, noun.nounName);
        }
    }
}

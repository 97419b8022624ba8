/*
 * Subscribes on construction to the Operate_LoadView message and turns each app id it carries into
 * a submodel change that replaces the current one.
 */
namespace Kelto.Module;

/// <summary>Opens content for services that know only its number.</summary>
public sealed class OperateModelService : BaseService
{
    public OperateModelService()
    {
        // Must be set before AddListener, which subscribes under this name; RemoveListener later
        // removes by it.
        ServiceName = nameof(OperateModelService);
        AddListener();
    }

    public override void AddListener() =>
        Messenger.AddListener<string>(MsgType.Operate_LoadView, LoadView, ServiceName);

    public override void RemoveListener() => Messenger.RemoveModuleMsg(ServiceName);

    public void LoadView(string appId) =>
        EngineMessageManager.Instance.changeSubmodel(appId, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
}

/*
 * Links messages on the bus to the older acupuncture screens. AcuService makes the sub-services
 * and then asks for content to be loaded; the search and menu services subscribe in their own
 * constructors. Both file their listeners under their ServiceName, so the name must be set before
 * AddListener, and RemoveListener can drop them all by that name alone.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The older acupuncture as services on the message bus. Making it opens the content of the twelve meridians.
/// In the program the scenes of <see cref="ACUModelView"/> show acupuncture.
/// </summary>
public sealed class AcuService : BaseService
{
    public AcuService()
    {
        // The sub-services come before the broadcast, so that listeners added in their
        // constructors are in place when it goes out.
        SubList = [new AcuSearchService(), new OperateModelService(), new AcuMenuService(), new BrashService()];
        Messenger.Broadcast(MsgType.Operate_LoadView, "QX101");
    }

    public override void AddListener()
    {
    }

    public override void RemoveListener()
    {
    }

    /// <summary>Goes home, then lets go of all listeners.</summary>
    public override void ServiceRemove()
    {
        SystemManager.DispatchGameHome();
        base.ServiceRemove();
        // Emptied only after the base has run, which until then still has the full list.
        SubList = [];
    }
}

public class AcuSearchService : BaseService
{
    public AcuSearchService()
    {
        // The run-time type counts, so AcuSearchServiceGH listens under its own name.
        ServiceName = GetType().Name;
        Log.Info("穴位搜索服务初始化成功");
        AddListener();
    }

    /// <summary>
    /// openAcuSearch is virtual, so a subclass's version is the one subscribed.
    /// </summary>
    public override void AddListener() => Messenger.AddListener(MsgType.openSearch, openAcuSearch, ServiceName);

    public override void RemoveListener() => Messenger.RemoveModuleMsg(ServiceName);

    public virtual void openAcuSearch() => JLSearchControler.Instance.ShowJlSearchPanel();
}

/// <summary>The same in large print.</summary>
public sealed class AcuSearchServiceGH : AcuSearchService
{
    public override void openAcuSearch() => UIManager.ShowModule<JLSearchPanelGH>(false);
}

/// <summary>Hands what the bus says about acupuncture to the older bar.</summary>
public sealed class AcuMenuService : BaseService
{
    public AcuMenuService()
    {
        ServiceName = nameof(AcuMenuService);
        Log.Info("穴位菜单服务-初始化成功");
        AddListener();
    }

    /// <summary>
    /// Read anew for each message, so the bar may come and go; while there is none, messages pass
    /// without effect.
    /// </summary>
    private static PEWABottomManager? Bar => PEWABottomManager.Instance;

    public override void AddListener()
    {
        On(MsgType.EmptyJM, () => Bar?.clearAllData());
        On(MsgType.model, data => Bar?.handleModelMsg(data));
        On(MsgType.selectLineName, data => Bar?.selectLineName(data));
        On(MsgType.CancelSelectLine, () => Bar?.handleCancelSelectLine());
        On(MsgType.jiegou, data => Bar?.handerBZGD(data));
        On(MsgType.nerve, data => Bar?.handleNerve(data));
        On(MsgType.kaya, data => Bar?.handleSingleKaYaDian(data));
        On(MsgType.BackSJ, () => Bar?.handleBackSJ());
        On(MsgType.backKY, () => Bar?.handleBackKy());
        On(MsgType.reset, () => Bar?.clearAllData());
        On(MsgType.backPEWA, () => Bar?.clickBack());
        On(MsgType.cancleNeiBu, () => Bar?.initMenu());
        On(MsgType.ClickBlank, () => Bar?.handleClickBlank());
        On(MsgType.blank, () => Bar?.handleBlank());
        On(MsgType.acu, data =>
        {
            Log.Info("接收到穴位信息---" + data);
            Bar?.handleAcu(data);
        });
    }

    public override void RemoveListener()
    {
        Messenger.RemoveModuleMsg(ServiceName);
        Log.Info("穴位菜单服务移除了");
    }

    /// <summary>
    /// Both forms add the listener under ServiceName, which RemoveListener relies on.
    /// </summary>
    private void On(MsgType type, Action handle) => Messenger.AddListener(type, () => handle(), ServiceName);

    private void On(MsgType type, Action<JsonObject> handle) =>
        Messenger.AddListener<JsonObject>(type, data => handle(data), ServiceName);
}

namespace Kelto.Module;

/// <summary>A service on the message bus: it listens from its making until it is removed, with those below it.</summary>
public abstract class BaseService
{
    public List<BaseService>? SubList { get; set; }

    public string ServiceName { get; protected set; } = "";

    public virtual void InitSubService()
    {
    }

    public abstract void AddListener();

    public abstract void RemoveListener();

    public virtual void ServiceRemove()
    {
        RemoveListener();
        SubList?.ForEach(service => service.ServiceRemove());
    }
}

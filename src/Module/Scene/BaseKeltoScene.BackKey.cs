using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The steps that the back key runs before it leaves the scene.</summary>
public partial class BaseKeltoScene
{
    public List<PhysicalReturnItem> PhysicalReturnList { get; } = [];

    /// <summary>Whether the back key may leave the scene when no step is pending.</summary>
    public bool IsNeedHandlePhysicalKeyExit { get; set; } = true;

    /// <summary>Adds a step or changes the one of that name.</summary>
    public void PhysicalReturnUpdate(string name, Action? action, bool needExecute, bool needRetain)
    {
        PhysicalReturnItem? item = PhysicalReturnList.Find(known => known.ExecuteName == name);
        if (item is null)
        {
            PhysicalReturnList.Add(item = new PhysicalReturnItem { ExecuteName = name });
        }

        item.ExecuteAction = action;
        item.NeedExecute = needExecute;
        item.NeedRetain = needRetain;
    }

    public int NeedExecutePhysicalReturnCount() => PhysicalReturnList.Count(item => item.NeedExecute);

    /// <summary>Runs the last pending step, and only when there is none tells whether the scene may go.</summary>
    public bool IsRemoveScene()
    {
        if (PhysicalReturnList.FindLast(item => item.NeedExecute) is not { } pending)
        {
            return IsNeedHandlePhysicalKeyExit;
        }

        Guard.Run(this, () => pending.ExecuteAction?.Invoke()); // a failing step must not hold the key for ever
        if (!pending.NeedRetain)
        {
            pending.NeedExecute = false;
        }

        return false;
    }
}

namespace Kelto.Module;

/// <summary>Which UI each function waits for, its menus, and who holds the middle of the screen.</summary>
public sealed partial class SceneUIManager
{
    private readonly ScreenCenterManager centerManager = new();

    public void InitFunctionComponentDic(BaseFunction fun, UniversalUIComponent panel)
    {
        if (!FunComponentLoadStates.TryGetValue(fun, out FunctionComponentLoadState? state))
        {
            FunComponentLoadStates[fun] = state = new FunctionComponentLoadState();
        }

        state.AddComponent(panel);
    }

    public void FunctionLoadedComponentDic(BaseFunction fun, UniversalUIComponent panel) =>
        FunComponentLoadStates.GetValueOrDefault(fun)?.LoadedComponent(panel);

    /// <summary>Whether nothing of the function's UI is still loading.</summary>
    public bool IsFunctionLoadComponentAll(BaseFunction fun) =>
        FunComponentLoadStates.GetValueOrDefault(fun)?.IsLoadedAll() ?? true;

    public bool IsAllFgui(BaseFunction fun) => FunComponentLoadStates.GetValueOrDefault(fun)?.isAllFgui() ?? false;

    /// <summary>Lets undo records reach a menu. The first function of an id stays.</summary>
    public void RegisterMenu(BaseFunction function)
    {
        if (!RecordMenuDic.TryAdd(function.Id, function))
        {
            kelto_log.kelto_write_log($"function dup:{function.Id}");
        }
    }

    public void OccupyScreenCenter(BaseFunction fun) => centerManager.Occupy(fun);

    public void FreeScreenCenter(BaseFunction fun) => centerManager.Free(fun);

    /// <summary>Has the function in the middle of the screen give it up; false when there was none.</summary>
    public bool ClearAndFreeIfHave()
    {
        bool wasOccupied = centerManager.IsOccupy();
        centerManager.ClearScreenAndFree();
        return wasOccupied;
    }
}

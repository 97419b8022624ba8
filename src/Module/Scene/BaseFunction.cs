using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// A small unit of behaviour of a scene: an identity, a chain of states, perhaps a page, and a message handler.
/// Functions never call each other; they send messages.
/// </summary>
public abstract class BaseFunction
{
    private sealed class Counter
    {
        public int Next { get; set; }
    }

    private bool hasEnded;

    protected BaseFunction(FunctionID fid, bool defaultEventActive)
    {
        IndexNo = World.Current.Single<Counter>().Next++;
        Id = fid;
        EventActive = defaultEventActive;
    }

    public FunctionState State { get; private set; }

    public bool AssetLoadedFlag { get; private set; }

    public bool IsModelFunction { get; protected init; }

    /// <summary>The program-wide number of this function.</summary>
    public int IndexNo { get; }

    public FunctionID Id { get; }

    /// <summary>Whether the function's event handlers are to be registered.</summary>
    public bool EventActive { get; set; }

    protected bool firstOpenFlag { get; set; } = true;

    /// <summary>It goes through a step again.</summary>
    private protected bool IsRepeating { get; private set; }

    /// <summary>Its panels are made anew in the form of the window: what it has asked for, begun or told its scene goes on.</summary>
    protected bool IsTurning => State is FunctionState.Run or FunctionState.BackGround;

    /// <summary>It has closed for good. A message that comes after that would open it again, for ever.</summary>
    internal bool HasExited { get; private set; }

    /// <summary>The page that the scene's UI manager made for this function.</summary>
    public CustomGComponent? CustomGComponent { get; set; }

    public List<CacheMessageData> CacheDataList { get; } = [];

    public bool GetActive() => EventActive;

    public bool IsAModelViewFunction() => IsModelFunction;

    public FunctionID GetFunctionId() => Id;

    public FunctionState GetFunctionState() => State;

    /// <summary>Whether the UI is no longer being created; a function not yet started counts as past it.</summary>
    public bool IsLargeUiInstanceAfter() => State is not (FunctionState.Init or FunctionState.UIInstance);

    public abstract BaseKeltoScene GetScene();

    public virtual void Init()
    {
    }

    /// <summary>Creates the function's UI.</summary>
    public virtual void UiInstance(bool isHorizontal)
    {
    }

    /// <summary>The UI is complete.</summary>
    public virtual void UiInstanceAfter()
    {
    }

    /// <summary>The UI is complete and the assets are in.</summary>
    public virtual void WaitForUIInstanceAndDataLoad()
    {
    }

    /// <summary>Its panels look alike in wide and in high windows, or hold what the user is making: they stand when the window turns.</summary>
    public virtual bool KeepsForm => false;

    /// <summary>It shows something in wide or in high windows only, so it may have no panel yet when the window turns.</summary>
    public virtual bool HasOneForm => false;

    /// <summary>
    /// The window has turned wide or high, and the function is about to make its panels anew: what is returned brings their state
    /// back once they stand, while the old ones are still there. By default they are filled as at first, and what somebody has
    /// opened, chosen or typed on them is carried over. With none the function keeps its own panels for the moment and is asked again.
    /// </summary>
    public virtual Action? PrepareNewForm()
    {
        UiComponent[] before = UiManager.PagesOf(this);
        return () =>
        {
            Repeat(WaitForUIInstanceAndDataLoad);
            foreach ((UiComponent from, UiComponent to) in before.Zip(UiManager.PagesOf(this)))
            {
                PageState.Carry(from, to);
            }
        };
    }

    public abstract void UiDispose();

    public abstract void EventRegister(bool enable, bool changeActive);

    public abstract void UiDisplay(bool visible);

    public virtual void PostLoadProcess()
    {
        if (EventActive)
        {
            Open();
        }
    }

    public virtual void Exit()
    {
        Guard.Run(this, Close);
        UiDispose();
    }

    /// <summary>Another function took the centre of the screen from this one.</summary>
    public virtual void FreeScreenCenterBySystem()
    {
    }

    public virtual void Open()
    {
        // Only the first opening asks whether the function is active: later ones bring back what was closed.
        bool enable = !firstOpenFlag || EventActive;
        firstOpenFlag = false;
        EventRegister(enable, false);
    }

    public virtual void Close() => EventRegister(false, false);

    public virtual void Disable()
    {
        EventActive = false;
        Close();
    }

    public virtual void Enable()
    {
        EventActive = true;
        Open();
    }

    public virtual void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.Close:
                UiDisplay(false);
                break;
            case SceneMessageCMD.Open:
                UiDisplay(true);
                break;
            case SceneMessageCMD.RestoreToFront:
                OnRestoreToFront();
                break;
        }
    }

    public virtual void OnRestoreToFront() => CustomGComponent?.RestoreToFront();

    public SceneUIManager UiManager => GetScene().UiManager;

    public void SendMessageInScene(FunctionID target, SceneMessageCMD cmd, object? para)
    {
        if (!IsRepeating)
        {
            GetScene().SendMessageInScene(Id, target, cmd, para, false);
        }
    }

    /// <summary>What the scene before left for this one under that name.</summary>
    public object? GetPreScenePara(string name) => GetScene().GetPreScenePara(name);

    public UIGcomponentAgent CreateGcomponentAgent(string package, string component, bool defaultActive) =>
        CreateGcomponentAgent(package, component, UIDisplayArea.Null, defaultActive);

    public UIGcomponentAgent CreateGcomponentAgent(
        string package, string component, UIDisplayArea area, bool defaultActive) =>
        UiManager.CreateGcomponentAgent(this, package, component, defaultActive, area, 20, AnchorPoint.Null);

    public void OccupyScreenCenter(BaseFunction fun) => UiManager.OccupyScreenCenter(fun);

    public void FreeScreenCenter(BaseFunction fun) => UiManager.FreeScreenCenter(fun);

    /// <summary>
    /// Asks for a state; a request that comes too early or too late changes nothing. A step that fails is over all the
    /// same: the scene waits until every function has come through.
    /// </summary>
    public void EnterState(FunctionState requested)
    {
        if (hasEnded)
        {
            return;
        }

        switch (State, requested)
        {
            case (FunctionState.NULL, FunctionState.Init):
                State = requested;
                GetScene().TakeFirstStep(this, Init);
                break;
            case (FunctionState.Init, FunctionState.UIInstance):
                State = requested;
                GetScene().TakeFirstStep(this, () => UiInstance(GetScene().UiManager.IsHorizontal));
                break;
            case (FunctionState.UIInstance, FunctionState.UIInstanceAfter)
                when GetScene().UiManager.IsFunctionLoadComponentAll(this):
                State = requested;
                CompleteUi();
                break;
            case (FunctionState.UIInstanceAfter, FunctionState.ReadyToRun) when AssetLoadedFlag:
                State = requested;
                Guard.Run(this, WaitForUIInstanceAndDataLoad);
                EnterState(FunctionState.Run);
                break;
            case (FunctionState.ReadyToRun, FunctionState.Run):
                State = requested;
                RecoverCacheMessage();
                break;
            case (FunctionState.Run, FunctionState.BackGround):
            case (FunctionState.BackGround, FunctionState.Run):
                State = requested;
                break;
            default:
                kelto_log.LogWarning($"BaseFunction--FunctionState.{State}--{requested}--Error function state change.");
                break;
        }
    }

    public void SetAssetLoadedFlag()
    {
        AssetLoadedFlag = true;
        EnterState(FunctionState.ReadyToRun);
    }

    public void CacheMessage(FunctionID source, SceneMessageCMD cmd, object? para) =>
        CacheDataList.Add(new CacheMessageData(source, cmd, para));

    public void RecoverCacheMessage()
    {
        // By index: a handler may add to the list.
        for (int i = 0; i < CacheDataList.Count; i++)
        {
            CacheMessageData held = CacheDataList[i];
            Guard.Run(this, () => ReceiveMessage(held.source, held.cmd, held.para));
        }

        CacheDataList.Clear();
    }

    public override string ToString() => $"{Id} ({GetType().Name})";

    /// <summary>Goes through a step again, for new pages. What it tells the others there, they have heard before.</summary>
    internal void Repeat(Action step)
    {
        IsRepeating = true;
        Guard.Run(this, step);
        IsRepeating = false;
    }

    /// <summary>Exits for good: nothing that comes late starts the function again.</summary>
    internal void End()
    {
        if (!hasEnded)
        {
            hasEnded = true;
            Guard.Run(this, Exit);
            HasExited = true;
        }
    }

    private void CompleteUi()
    {
        BaseKeltoScene scene = GetScene();
        scene.UpdateFunctionUiInstanceAfterToScene();
        scene.DynamicLoadFunctionUiInstanceAfterToSceneEvent?.Invoke();
        if (hasEnded || scene.GetSceneState() == KeltoSceneState.Exit)
        {
            return; // what waited for the scene to run has ended this function
        }

        Guard.Run(this, UiInstanceAfter);
        if (AssetLoadedFlag)
        {
            EnterState(FunctionState.ReadyToRun);
        }
    }
}

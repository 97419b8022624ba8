/*
 * Steers a view from Null to Run, and opens, closes, resets and ends it. EnterState checks each
 * request against State, runs the overridable step that belongs to it and then asks for the next,
 * so one request can pass through several states. SetAssetLoadedFlag opens the way past loading,
 * and on first reaching Run the held messages are replayed. Open and Close switch the node and the
 * camera and pass the call on to Functions, while End calls Exit and falls back on Release.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>From construction to the end of the scene, and the looks that are kept meanwhile.</summary>
public partial class BaseModelView
{
    /// <summary>
    /// Close notes here whether the camera was on and Open puts that back; it starts as true, so a
    /// camera is on at a first Open.
    /// </summary>
    private bool _cacheCameraState = true;

    public virtual void AddDownloadData()
    {
    }

    public virtual void Init()
    {
    }

    public virtual void HalfPostProcess()
    {
    }

    /// <summary>The first assets are in.</summary>
    public virtual void PostLoadProcess()
    {
    }

    public virtual void ResetCamera()
    {
    }

    public virtual void Open()
    {
        // Without a living node nothing is opened: the camera stays as it is and the functions get
        // no Open.
        if (ModelOperatorHandle?.newSceneObject.Alive() is not { } node)
        {
            return;
        }

        node.GetOrAdd<ModelRoom>().View = this;
        node.IsOn = true;
        // Comes before the block below so that a new camera gets the kept state too; a camera that
        // is still alive is used again.
        if (!SpecialCameraRect.IsEmpty && ViewCamera.Alive() is null)
        {
            CreateSpecialCamera(SpecialCameraRect);
        }

        if (ViewCamera.Alive() is { } camera)
        {
            camera.Object.IsOn = _cacheCameraState;
        }

        Guard.Each(Functions, static function => function.Open());
    }

    public virtual void Close()
    {
        if (ModelOperatorHandle?.newSceneObject.Alive() is { } node)
        {
            node.IsOn = false;
        }

        if (ViewCamera.Alive() is { } camera)
        {
            // Must be read before the camera is switched off, or Open would bring back false.
            _cacheCameraState = camera.Object.IsOn;
            camera.Object.IsOn = false;
        }

        Guard.Each(Functions, static function => function.Close());
    }

    public virtual void Exit() => Release();

    /// <summary>Takes the parts of a loaded template into the view.</summary>
    public virtual void ShowModelbyAsset(SceneObject? root)
    {
    }

    public virtual void InstantiateModelByAsset(Model part)
    {
    }

    public virtual void LoadAssetAfter(SceneObject? root)
    {
    }

    /// <summary>A later asset of the view could not be loaded.</summary>
    public virtual void GoOnWithGaps() => HasGaps = true;

    public virtual void ResetDisplay()
    {
        foreach (Model part in CurrentModelData.Values.Where(part => !part.IsGone))
        {
            part.resetState();
        }
    }

    public virtual void Reset()
    {
        ResetDisplay();
        ResetCamera();
        SavedModelStates.Clear();
    }

    public void SetAssetLoadedFlag()
    {
        // Set first, because EnterState lets PostProcess through only with this flag.
        AssetLoadedFlag = true;
        EnterState(ModelViewState.PostProcess);
    }

    /// <summary>Asks for a state; what comes too early is made up for when the assets are in.</summary>
    public void EnterState(ModelViewState requested)
    {
        if (_kevrNoun is null)
        {
            return;
        }

        // PostProcess asked for in Null with the flag set runs Init, asks again, runs
        // PostLoadProcess, then asks for Run. Without the flag the second request ends in the
        // default branch and State stays Init.
        switch (State, requested)
        {
            case (ModelViewState.Null, ModelViewState.Init or ModelViewState.HalfPostProcess or ModelViewState.PostProcess):
                State = ModelViewState.Init;
                Scene.TakeFirstStep(this, Init);
                if (requested != ModelViewState.Init)
                {
                    EnterState(requested);
                }

                break;
            case (ModelViewState.Init, ModelViewState.HalfPostProcess):
                State = requested;
                Guard.Run(this, HalfPostProcess);
                EnterState(ModelViewState.PostProcess);
                break;
            case (ModelViewState.Init or ModelViewState.HalfPostProcess, ModelViewState.PostProcess) when AssetLoadedFlag:
                State = requested;
                Guard.Run(this, PostLoadProcess);
                Functions.ToList().ForEach(function => function.SetAssetLoadedFlag());
                EnterState(ModelViewState.Run);
                break;
            case (ModelViewState.PostProcess, ModelViewState.Run):
                // Run is set before the replay, so a message that a handler sends to the view is
                // delivered at once instead of joining the list being replayed.
                State = requested;
                RecoverCacheMessage();
                break;
            case (ModelViewState.Run, ModelViewState.BackGround) or (ModelViewState.BackGround, ModelViewState.Run):
                State = requested;
                break;
            // Normal loading gets here too: HalfPostProcess asks for PostProcess right away, and
            // while the assets are missing that only leaves this warning.
            default:
                kelto_log.LogWarning(
                    $"BaseModelView--ModelViewState.{State}--{requested}--Error function state change.");
                break;
        }
    }

    public bool IsSavedModelSates() => SavedModelStates.Count > 0;

    public void SaveModelStates()
    {
        SavedModelStates.Clear();
        foreach ((string name, Model part) in CurrentModelData)
        {
            ModelStateDefine state = part.GetModelState();
            // RestoreModelStates hides a part whose name it doesn't find: if A gives a state and B
            // an empty one, only A is stored and B is hidden.
            if (!state.IsEmpty())
            {
                SavedModelStates[name] = state;
            }
        }
    }

    /// <summary>What was not there or not shown when the states were saved is hidden.</summary>
    public void RestoreModelStates()
    {
        foreach ((string name, Model part) in CurrentModelData)
        {
            if (part.IsGone)
            {
                continue;
            }

            if (SavedModelStates.TryGetValue(name, out ModelStateDefine? state))
            {
                part.SetModelState(state);
            }
            else
            {
                part.ApplyModel(ModelOperaType.Hide);
            }
        }
    }

    public void UpdateDisplayModelsListInformation()
    {
        CurrentDisplayModelList.Clear();
        foreach ((string name, Model part) in CurrentModelData)
        {
            if (part.isActive)
            {
                CurrentDisplayModelList.Add(name);
            }
        }

        SendMessageInModelView(Id, Id, SceneMessageCMD.UpdateModelDisplayInformation, null, false);
    }

    /// <summary>Exits for good, also when a step of the view's own exit fails.</summary>
    internal void End()
    {
        // An override of Exit may fail before it gets to Release. If it failed inside Release,
        // that runs a second time over the same functions.
        if (!Guard.Run(this, Exit))
        {
            Guard.Run(this, Release);
        }
    }

    private void Release()
    {
        Functions.ToList().ForEach(static function => function.End());
        // Only the copies of an inherited view are destroyed one by one. The functions end before
        // that, while the parts are still there, and the dictionary is cleared last because this
        // loop reads it.
        if (IsLoadInheritModel)
        {
            foreach (Model part in CurrentModelData.Values.Where(part => !part.IsGone))
            {
                part.Object.Destroy();
            }
        }

        ModelOperatorHandle?.Dispose();
        CurrentModelData.Clear();
    }
}

using System.Collections;
using System.Drawing;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>The living model in its window on a page: it can be turned, brought nearer and moved.</summary>
internal sealed class ModelWindowScene(ShotItem record, kevr_noun row, Camera camera, RectangleF window, Action back) : BaseKeltoScene(row)
{
    private BaseModelView view = null!;

    /// <summary>The model can be seen.</summary>
    public event Action? HasCome;

    /// <summary>It could not be loaded, and has gone.</summary>
    public event Action? HasFailed;

    public bool Stands { get; private set; }

    public PPTModelFullScreenFunction FullScreen { get; private set; } = null!;

    public override void SceneBuild()
    {
        string type = record.sceneType.Length > 0 ? record.sceneType : SceneType;
        view = ModelViewFactory.GetModelViewByType(this, Mark(), type) ?? throw new InvalidDataException($"views of {type} can't be shown on a page");
        view.SetScreenWindow(window, camera);
        view.AddMoves();
        _ = new PPTModelAnimationFunction(view, FunctionID.PPTModelAnimation, (EnumModelRotationMode)record.animModeIndex, true);
        FullScreen = new PPTModelFullScreenFunction(view);
        this.TakeBackKeyWhile(nameof(ModelWindowScene), static () => true, back);
        AddExit(ExitMode.InnerEngine);
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        Tick.StartRoutineInvoke(Come());
    }

    internal override bool LiesOnPages => PPTController.Instance is not { IsModelFullScreen: true };

    private bool HasGone => GetSceneState() == KeltoSceneState.Exit;

    /// <summary>The page itself shows that it waits.</summary>
    internal override void ShowLoad(float percent, LOAD_STATE state, string tip)
    {
        if (state is LOAD_STATE.LOADERROR or LOAD_STATE.DOWNLOADERROR1 or LOAD_STATE.DOWNLOADERROR2 or LOAD_STATE.DISKFULL)
        {
            Tick.StartRoutineInvoke(Routines.NextFrame(GiveUp));
        }
    }

    /// <summary>Each model of a page is a scene of its own, but none may be seen in the window of another.</summary>
    public override int FetchModelLayer()
    {
        HashSet<int> taken = [.. SceneManagement.instance.SystemSceneQueue.OfType<ModelWindowScene>().Where(beside => beside != this).Select(static beside => beside.view.ModelLayer)];
        int layer = base.FetchModelLayer();
        while (taken.Remove(layer))
        {
            layer = base.FetchModelLayer();
        }

        return layer;
    }

    /// <summary>Gives the model another part of the screen.</summary>
    public void Fill(RectangleF pixels) => view.Window = pixels;

    /// <summary>Goes with all that was opened over it.</summary>
    public void Leave()
    {
        FullScreen.Leave();
        SceneManagement.instance.RemoveThen(this, null);
    }

    private void GiveUp()
    {
        if (!Stands && !HasGone)
        {
            SceneManagement.instance.RemoveSceneInBackGround(this);
            HasFailed?.Invoke();
        }
    }

    /// <summary>The parts have their places and looks a frame after they were loaded.</summary>
    private IEnumerator Come()
    {
        yield return Wait.Until(() => isRuning() || HasGone);
        yield return null;
        if (!Stands && !HasGone)
        {
            Stands = true;
            camera.LayerMask = 1 << view.ModelLayer;
            HasCome?.Invoke();
            view.SendMessageInModelView( // every drag takes the model in hand, also one that begins on a part
                FunctionID.Scene, FunctionID.Rotation, SceneMessageCMD.SetRotationMode, RotationFunction.RotationEventMode.ChoosedModeRot, true);
            view.SendMessageInModelView(FunctionID.Scene, FunctionID.PPTModelAnimation, SceneMessageCMD.PPTModelAnimation, null, true);
        }
    }

    /// <summary>An older record has no mark, only the content and what was changed in it.</summary>
    private MarkerEntity Mark() => record.MarkerEntity ?? new MarkerEntity
    {
        nounNo = record.content,
        markData = record.mkdata,
        KevrNoun = record.mkdata.Length == 0 ? tempNoun : null,
    };
}

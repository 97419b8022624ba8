using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Puts the picture of the device's camera behind the model. Nothing follows the room: the model stands before the picture and
/// is turned by hand. All scenes share the state, so that one opened from another comes up in it.
/// </summary>
public sealed class ARFunction(BaseModelView view, FunctionID fid, bool active) : BaseNoUIModelFuction(view, fid, active)
{
    /// <summary>The scene below was covered a moment ago and must have gone first.</summary>
    private const float ComingBackSeconds = 0.5f;

    /// <summary>A scene lies over this one, whose camera rests meanwhile.</summary>
    private bool isCovered;

    private sealed class Shared
    {
        public ARState State { get; set; }

        public bool IsOnModelLib { get; set; }
    }

    public static bool IsARModel => ArState != ARState.NoneAR;

    public static ARState ArState
    {
        get => World.Current.Single<Shared>().State;
        private set => World.Current.Single<Shared>().State = value;
    }

    /// <summary>It was switched off because its scene was covered; the next scene goes on with it.</summary>
    private static bool IsOnModelLib
    {
        get => World.Current.Single<Shared>().IsOnModelLib;
        set => World.Current.Single<Shared>().IsOnModelLib = value;
    }

    private bool StandsOnBase =>
        SceneManagement.instance.SystemSceneQueue.IndexOf(GetScene()) is var at && (at == 1 || SceneManagement.instance.SystemSceneQueue.Count <= 1);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.IsOpenAR when para is bool isOpen:
                Switch(isOpen);
                break;
            case SceneMessageCMD.Reset when IsARModel:
                ArState = ARState.NoneAR;
                ModelOperation(ARState.NoneAR);
                break;
        }
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        if (!IsARModel)
        {
            return;
        }

        if (IsOnModelLib)
        {
            EventController.Instance.systemTimerQueue.registerOnetimeTimer("InstanTracking", ComingBackSeconds, () =>
            {
                IsOnModelLib = false;
                ModelOperation(ArState);
            });
        }
        else
        {
            ModelOperation(ArState);
        }
    }

    public override void Open()
    {
        base.Open();
        if (isCovered && IsARModel)
        {
            IsOnModelLib = false;
            ModelOperation(ArState);
        }

        isCovered = false;
    }

    public override void Close()
    {
        base.Close();
        if (IsARModel && StandsOnBase)
        {
            IsOnModelLib = isCovered = true;
            ModelOperation(ARState.NoneAR);
        }
    }

    public override void Exit()
    {
        base.Exit();
        if (IsARModel && StandsOnBase)
        {
            ArState = ARState.NoneAR;
            IsOnModelLib = false;
            ARCamera.Instance.Hide();
        }
    }

    private void Switch(bool isOpen)
    {
        ArState = isOpen ? ARState.Tracking : ARState.NoneAR;
        SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.CloseOtherFunction, null);
        ModelOperation(ArState);
        if (isOpen)
        {
            SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.CancelSelect, null);
        }

        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.XiaoRenRotation, false);
    }

    /// <summary>The tool bar follows; the model keeps the pose that the user has given it.</summary>
    private void ModelOperation(ARState state)
    {
        Log.Info("isARModel----" + state);
        if (state == ARState.NoneAR)
        {
            ARCamera.Instance.Hide();
        }
        else
        {
            ARCamera.Instance.Show();
        }

        SendMessageInModelView(FunctionID.LeftMenu, SceneMessageCMD.IsOpenAR, state != ARState.NoneAR);
    }
}

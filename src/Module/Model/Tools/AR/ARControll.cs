using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The device's camera behind an older view: its canvas makes way for the few controls of <see cref="ARPanel"/>.</summary>
public sealed class ARControll
{
    /// <summary>How the model stood before.</summary>
    private PlaceValues pose;

    public static ARControll instance => World.Current.Single<ARControll>();

    public bool IsOpen { get; private set; }

    public void clickAR()
    {
        if (DeviceCamera.Names.Count == 0)
        {
            HttpTool.ToastMsg("没有可用的摄像头");
            return;
        }

        if (IsOpen)
        {
            return;
        }

        IsOpen = true;
        OlderFocus.Stop();
        pose = TouchController.root?.Place.LocalValues ?? default;
        UIFunction.instance?.SetMainCanvasActive(false);
        ARCamera.Instance.Show();
        SystemManager.OnHomeBack += CloseAR;
        OlderView.Current.TakeBackKeyWhile(nameof(ARPanel), () => IsOpen, CloseAR);
        UIManager.ShowModule(nameof(ARPanel));
    }

    /// <summary>The host's own camera page.</summary>
    public void ClickARButton() => EngineMessageManager.SendMessageToRN(nameof(SceneInnerMessage.ClickAR), null, "message : ");

    /// <summary>What the user has hidden or chosen stays so.</summary>
    public void PutBack() => TouchController.root?.Place.LocalValues = pose;

    public void CloseAR()
    {
        if (!IsOpen)
        {
            return;
        }

        IsOpen = false;
        SystemManager.OnHomeBack -= CloseAR;
        EngineMessageManager.SendMessageToRN("exitSubScene", null, "message : ");
        UIManager.HideModule(nameof(ARPanel), true);
        ARCamera.Instance.Hide();
        PutBack();
        EngineMessageManager.SendMessageToRN("ARBack", null, "message : ");
        UIFunction.instance?.SetMainCanvasActive(true);
        ScenePlaced.FindQuietly<ModelClickController>()?.SetClickActive(true);
    }

    /// <summary>A camera has recognised a picture of some content; the host opens it.</summary>
    public static void ReceiveMessages(string name)
    {
        kevr_noun? noun = SceneManagement.instance.GetNounDBData(name);
        EngineMessageManager.SendMessageToRN(
            "ZorbelSuccess",
            new JsonObject { ["nounNo"] = noun?.nounNo, ["nounName"] = Kelto_DirFiles.ToSixteen(noun?.nounName ?? "") },
            "message : ");
    }
}
